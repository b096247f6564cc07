#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "base/TypeName.h"
#include "engine/objects/SceneObject.h"

namespace pugi {
class xml_document;
class xml_node;
}  // namespace pugi

// Objects as content describes them, in XML:
//
//   <object name="Popup_Quit" like="Common/UI/Window" Title.text="Leave?">
//     <label name="Hint" at="0 120" size="500 60" text="The lamps stay lit."/>
//     <object name="Buttons" at="0 -80"> <RadioGroup first="1"/> </object>
//   </object>
//
// A small tag is an object: "object" is a bare one, the others (panel, sprite, label ...) come with their component and
// take its fields as attributes. A tag with a capital is a further component of the object it stands in.
//   at, angle, turn, scale, active, layer, tag   place and state of the object
//   like="Folder/Name"     starts from another template. What stands inside changes the child of the same name, or is
//                          added behind the others.
//   Child.Label.text="x"   sets an attribute of a child further down.
class Template : public std::enable_shared_from_this<Template> {
public:
    Template(std::string path, std::unique_ptr<pugi::xml_document> document);
    ~Template();

    const std::string& Path() const { return _path; }
    std::string_view RootName() const;  // the tag of the whole

    // A new object below the parent. All its components have their fields and each other before the first is created.
    SceneObject& Make(SceneObject& parent) const;
    SceneObject& MakeElement(SceneObject& parent, void* element) const;
    void* Element() const;  // the whole, for who starts from it

    static bool IsObjectAttribute(std::string_view name);

private:
    void Build(SceneObject& object, const pugi::xml_node& element) const;

    std::string _path;
    std::unique_ptr<pugi::xml_document> _document;
};

// The templates by path, read when first asked for.
class Templates {
public:
    // A missing or malformed one is logged once, and an empty object given.
    static std::shared_ptr<const Template> Get(const std::string& path);
    static std::shared_ptr<const Template> Find(const std::string& path);  // none when there is no such file
    static void Clear();
};

// The components that templates can name. Each room lists its own in one function, called at the start.
class ComponentTypes {
public:
    // Make adds one to the object.
    using Make = Component& (*)(SceneObject&);

    template <class T>
    static void Add() {
        Add(std::string(TypeName<T>()), [](SceneObject& object) -> Component& { return object.Add<T>(); });
    }
    // An object tag that comes with these components; all of them read the tag's attributes.
    static void AddTag(std::string tag, const std::vector<std::string>& components);

private:
    friend class Template;
    static void Add(std::string name, Make make);
};
