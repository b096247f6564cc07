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

// Scene objects described in XML:
//
//   <object name="Popup_Quit" like="Common/Piece/Dialog" Title.text="Leave?">
//     <label name="Hint" at="0 120" size="500 60" text="The lamps stay lit."/>
//     <object name="Buttons" at="0 -80"> <UIGrid cell="200 80"/> </object>
//   </object>
//
// Lower-case tags are objects. A plain <object> has no components; the others (panel, sprite, label ...) come with
// theirs and take the components' fields as attributes. A capitalised tag adds a component to the object around it.
//   at, angle, turn, scale, active, layer, tag   place and state of the object
//   like="Folder/Name"     starts from a copy of another template. An element inside changes the copied element of the
//                          same name, or is added after the others.
//   Child.Label.text="x"   sets an attribute of a child further down.
class Template : public std::enable_shared_from_this<Template> {
public:
    Template(std::string path, std::unique_ptr<pugi::xml_document> document);
    ~Template();

    const std::string& Path() const { return _path; }
    std::string_view RootName() const;  // the tag of the root element

    // Creates a new object as a child of `parent`. All its components exist and have their fields before Created is
    // called on the first of them.
    SceneObject& Make(SceneObject& parent) const;
    SceneObject& MakeElement(SceneObject& parent, void* element) const;
    void* Element() const;  // the root element, for templates that are based on this one

    static bool IsObjectAttribute(std::string_view name);

private:
    void Build(SceneObject& object, const pugi::xml_node& element) const;

    std::string _path;
    std::unique_ptr<pugi::xml_document> _document;
};

// All templates by path, each read when it is first needed.
class Templates {
public:
    // If a template is missing or malformed, logs that once and returns one that makes an empty object. From then on,
    // Find returns that one, too.
    static std::shared_ptr<const Template> Get(const std::string& path);
    static std::shared_ptr<const Template> Find(const std::string& path);  // nullptr if missing or malformed
    static void Clear();
};

// The component types that templates can name. Each source folder lists its own types in one function, which is called
// at startup.
class ComponentTypes {
public:
    // Adds one component of the type to the object.
    using Make = Component& (*)(SceneObject&);

    template <class T>
    static void Add() {
        Add(std::string(TypeName<T>()), [](SceneObject& object) -> Component& { return object.Add<T>(); });
    }
    // Defines an object tag that comes with these components. All of them read the tag's attributes.
    static void AddTag(std::string tag, const std::vector<std::string>& components);

private:
    friend class Template;
    static void Add(std::string name, Make make);
};
