#pragma once

#include <memory>
#include <string>
#include <vector>

class SceneObject;

// A scene object with all below it, as an XML file under assets/:
//
//     <Object name="PauseDialog" size="900 700">
//         <Image picture="UI/Panel"/>
//         <PauseDialog title="title/Text"/>
//         <Object name="title" anchors="0.5 1" at="0 -80"> ... </Object>
//         <Use template="Prefabs/UI/CloseButton" name="Close" at="400 300"> <Button click="..:OnClose"/> </Use>
//     </Object>
//
// An element that is neither Object nor Use is a component; its attributes are fields, and longer values may stand in
// child elements (<Field name="texts">...</Field>); they are set in the order in which the type registers them. Inside
// Use, components and objects that the used template has already, by name or by path ("Panel/Text"), are changed, not
// added; a component of a derived type takes the place of that one. An object's attributes: name, active, layer, scale,
// position, angles; with a rectangle anchors ("x y" or "minX minY maxX maxY"), pivot, at, size, stretch ("l b r t").
//
// A template can leave values open. It names them, with what holds when nobody says otherwise, and has them anywhere in
// its attributes; who uses it gives them like attributes of its own:
//
//     <Object size="300 100">                                 <Use template="Prefabs/UI/Sign" text="TXT_Play"/>
//         <Parameters text="" tone="Green"/>
//         <Image picture="UI/Sign$tone"/>
//         <Object name="Text" if="$text"> ... </Object>
//     </Object>
//
// What has an `if` that is empty or false is left out.
class Template {
public:
    explicit Template(std::string path);
    ~Template();

    const std::string& Path() const { return path_; }
    const std::string& Name() const { return name_; }

    // A copy under the parent, keeping the template's local placement. It wakes inside this call, when all its fields
    // are set and if it is active.
    SceneObject& Copy(SceneObject* parent = nullptr) const;

    // What is wrong in the file, each with file and line: unknown types and fields, unreadable values, missing
    // references. Copying logs the same and goes on without them.
    std::vector<std::string> Check() const;

    static std::shared_ptr<Template> LoadAsset(const std::string& path);
    static std::shared_ptr<Template> Parse(const std::string& path, const std::string& xml);

private:
    struct Node;
    struct Builder;
    std::string path_;
    std::string name_;
    std::unique_ptr<Node> root_;
};
