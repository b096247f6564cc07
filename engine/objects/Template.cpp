#include "engine/objects/Template.h"

#include <fmt/format.h>

#include <cctype>
#include <cstring>
#include <pugixml.hpp>
#include <set>

#include "base/Log.h"
#include "engine/files/ContentWatch.h"
#include "engine/files/XmlFile.h"
#include "engine/objects/FieldReader.h"

namespace {

std::unordered_map<std::string, std::shared_ptr<const Template>> templates;
ContentWatch content;
std::set<std::string> beingRead;  // paths of templates, to detect one that is based on itself
constexpr size_t maxNesting = 20;
std::vector<void*> beingMade;  // elements of templates, to detect one whose components create it again

// Counts the memory that all templates have copied from others, in bytes. Without a limit, a short chain of templates,
// each with ten copies of the one before, would fill any memory.
struct Copied : pugi::xml_tree_walker {
    bool for_each(pugi::xml_node& element) override {
        bytes += perElement + std::strlen(element.name()) + std::strlen(element.value());
        for (auto& attribute : element.attributes())
            bytes += perAttribute + std::strlen(attribute.name()) + std::strlen(attribute.value());
        return bytes < maxBytes;
    }

    static constexpr size_t perElement = 500;  // with the component that is made from it
    static constexpr size_t perAttribute = 50;
    static constexpr size_t maxBytes = 50 << 20;
    size_t bytes = 0;
} copied;

std::unordered_map<std::string, ComponentTypes::Make> componentTypes;
std::unordered_map<std::string, std::vector<ComponentTypes::Make>> objectTags{{"object", {}}};

constexpr std::string_view objectAttributes[] = {"name",   "at",    "angle", "turn", "scale",
                                                 "active", "layer", "tag",   "like"};

bool IsComponent(const pugi::xml_node& element) {
    return std::isupper(static_cast<unsigned char>(*element.name()));
}

std::string_view PartName(const pugi::xml_node& part) {
    return IsComponent(part) ? part.name() : part.attribute("name").value();
}

// Returns the part with this name, or an empty node. Parts without a name are never found.
pugi::xml_node FindPart(const pugi::xml_node& element, std::string_view name) {
    for (auto& part : element)
        if (!name.empty() && name == PartName(part)) return part;
    return {};
}

void SetAttribute(pugi::xml_node element, const char* name, const char* value) {
    auto attribute = element.attribute(name);
    if (!attribute) attribute = element.append_attribute(name);
    attribute.set_value(value);
}

// For example, "Title.text" sets the text of the part named Title.
void SetDeepAttribute(pugi::xml_node element, const char* name, const char* value, const std::string& where) {
    while (const char* dot = std::strchr(name, '.')) {
        element = FindPart(element, {name, static_cast<size_t>(dot - name)});
        if (!element) return Log::Error(fmt::format("{}: no part takes {}=\"{}\"", where, name, value));
        name = dot + 1;
    }
    SetAttribute(element, name, value);
}

pugi::xml_node Append(pugi::xml_node parent, const pugi::xml_node& source, const std::string& where);

// Applies the attributes and parts of `source` to `element`, which may be a copy from another template.
void Overlay(pugi::xml_node element, const pugi::xml_node& source, const std::string& where) {
    for (auto& attribute : source.attributes())
        if (!std::strchr(attribute.name(), '.') && std::strcmp(attribute.name(), "like") != 0)
            SetAttribute(element, attribute.name(), attribute.value());
    // Only parts copied from the other template are changed. New parts that share a name stay separate.
    std::unordered_map<std::string, pugi::xml_node> inherited;
    for (auto& part : element)
        if (auto name = PartName(part); !name.empty()) inherited.try_emplace(std::string(name), part);
    for (auto& part : source.children()) {
        if (part.type() != pugi::node_element) continue;
        if (auto known = inherited.find(std::string(PartName(part))); known != inherited.end())
            Overlay(known->second, part, where);
        else
            Append(element, part, where);
    }
    for (auto& attribute : source.attributes())
        if (std::strchr(attribute.name(), '.')) SetDeepAttribute(element, attribute.name(), attribute.value(), where);
}

pugi::xml_node Append(pugi::xml_node parent, const pugi::xml_node& source, const std::string& where) {
    pugi::xml_node element;
    if (auto like = source.attribute("like")) {
        auto base = Templates::Find(like.value());
        pugi::xml_node whole(base ? static_cast<pugi::xml_node_struct*>(base->Element()) : nullptr);
        if (whole && copied.for_each(whole) && whole.traverse(copied))
            element = parent.append_copy(whole);
        else
            Log::Error(fmt::format("{}: there is no template \"{}\"", where, like.value()));
    }
    if (!element) element = parent.append_child(source.name());
    Overlay(element, source, where);
    return element;
}

}  // namespace

Template::Template(std::string path, std::unique_ptr<pugi::xml_document> document)
    : _path(std::move(path)), _document(std::move(document)) {}

Template::~Template() = default;

bool Template::IsObjectAttribute(std::string_view name) {
    return std::find(std::begin(objectAttributes), std::end(objectAttributes), name) != std::end(objectAttributes);
}

void* Template::Element() const {
    return _document->document_element().internal_object();
}

std::string_view Template::RootName() const {
    return _document->document_element().name();
}

SceneObject& Template::Make(SceneObject& parent) const {
    return MakeElement(parent, Element());
}

SceneObject& Template::MakeElement(SceneObject& parent, void* element) const {
    if (std::ranges::find(beingMade, element) != beingMade.end())
        throw std::runtime_error(_path + ": one of its components creates the same template again, endlessly");
    struct Making {
        explicit Making(void* element) { beingMade.push_back(element); }
        ~Making() { beingMade.pop_back(); }
    } making(element);
    SceneObject& object = parent.Create("");
    Build(object, pugi::xml_node(static_cast<pugi::xml_node_struct*>(element)));
    object.Wake();
    return object;
}

void Template::Build(SceneObject& object, const pugi::xml_node& element) const {
    object._isAwake = false;
    object._template = shared_from_this();
    object._element = element.internal_object();
    object._name = element.attribute("name").value();
    if (object._name.empty()) object._name = element.name();

    FieldReader fields(element, _path);
    fields("at", object._position);
    fields("angle", object._angles.z);
    fields("turn", object._angles);
    fields("scale", object._scale);
    fields("active", object._isActiveSelf);
    fields("layer", object._layer);
    fields("tag", object._tag);
    object._isActive = object._isActive && object._isActiveSelf;

    auto tag = objectTags.find(element.name());
    if (tag == objectTags.end())
        Log::Error(fmt::format("{}: there is no object tag <{}>", _path, element.name()));
    else
        for (auto make : tag->second) make(object).Fields(fields);

    for (auto& part : element.children()) {
        if (!IsComponent(part)) {
            Build(object.Create(""), part);
            continue;
        }
        auto type = componentTypes.find(part.name());
        if (type == componentTypes.end()) {
            Log::Error(fmt::format("{}: there is no component <{}>", _path, part.name()));
            continue;
        }
        FieldReader partFields(part, _path);
        type->second(object).Fields(partFields);
    }
}

std::shared_ptr<const Template> Templates::Find(const std::string& path) {
    if (content.HasChanged()) Clear();
    if (auto known = templates.find(path); known != templates.end()) return known->second;
    if (beingRead.size() >= maxNesting || !beingRead.insert(path).second) return nullptr;

    std::shared_ptr<const Template> made;
    if (auto source = XmlFile::Read(path)) {
        auto document = std::make_unique<pugi::xml_document>();
        Append(*document, source->document_element(), path);
        made = std::make_shared<Template>(path, std::move(document));
    }
    beingRead.erase(path);
    return templates[path] = made;
}

std::shared_ptr<const Template> Templates::Get(const std::string& path) {
    if (auto found = Find(path)) return found;
    Log::Error(fmt::format("there is no template \"{}\"", path));
    auto document = std::make_unique<pugi::xml_document>();
    document->append_child("object").append_attribute("name").set_value(path.substr(path.rfind('/') + 1).c_str());
    return templates[path] = std::make_shared<Template>(path, std::move(document));
}

void Templates::Clear() {
    templates.clear();
    copied.bytes = 0;
}

void ComponentTypes::Add(std::string name, Make make) {
    componentTypes[std::move(name)] = make;
}

void ComponentTypes::AddTag(std::string tag, const std::vector<std::string>& components) {
    auto& makers = objectTags[std::move(tag)];
    makers.clear();
    for (auto& name : components) makers.push_back(componentTypes.at(name));
}
