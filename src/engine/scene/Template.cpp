#include "engine/scene/Template.h"

#include <algorithm>
#include <pugixml.hpp>
#include <utility>

#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/FieldReader.h"
#include "engine/scene/Scene.h"

struct Template::Node {
    struct Text {
        std::string name;
        std::string value;
    };
    struct Part {  // one component, or changes to one that is there
        std::string type;
        std::vector<Text> fields;
        int line;
    };
    std::string used;  // path of the template that this one stands for
    std::vector<Text> attributes;
    std::vector<Part> parts;
    std::vector<std::unique_ptr<Node>> children;
    int line = 0;

    static std::unique_ptr<Node> Read(const pugi::xml_node& element, const std::string& xml);
    const std::string* Attribute(std::string_view name) const {
        auto found = std::ranges::find(attributes, name, &Text::name);
        return found == attributes.end() ? nullptr : &found->value;
    }
};

Template::Template(std::string path) : path_(std::move(path)) {}

Template::~Template() = default;

namespace {

bool IsNode(const pugi::xml_node& element) {
    std::string_view name = element.name();
    return name == "Object" || name == "Use";
}

int LineAt(const std::string& xml, ptrdiff_t offset) {
    auto end = xml.begin() + std::clamp<ptrdiff_t>(offset, 0, static_cast<ptrdiff_t>(xml.size()));
    return 1 + static_cast<int>(std::count(xml.begin(), end, '\n'));
}

std::string LastStep(const std::string& path) { return path.substr(path.rfind('/') + 1); }

}  // namespace

// Builds the tree asleep, then sets every field, so that references find their targets; the copy wakes after that.
struct Template::Builder {
    struct Open {
        Component* component;
        const ComponentType* type;
        const Node::Part* part;
        const Template* source;
    };
    std::vector<Open> open;
    std::vector<std::string>& faults;
    int depth = 0;

    void Fault(const Template& source, int line, const std::string& text) {
        faults.push_back(source.path_ + ".xml:" + std::to_string(line) + ": " + text);
    }

    // `standing`: an object of a used template that this node changes.
    SceneObject* Build(const Template& source, const Node& node, SceneObject* parent, SceneObject* standing) {
        SceneObject* object = standing;
        if (!node.used.empty()) object = BuildUsed(source, node, parent);
        if (!object) {
            object = &SceneObject::Create(source.name_, parent);
            object->asleep_ = true;
            object->SpreadActive(false);
        }
        SetAttributes(source, node, *object);
        for (const Node::Part& part : node.parts)
            AddPart(source, part, *object, object == standing || !node.used.empty());
        for (const auto& child : node.children) {
            const std::string* name = child->Attribute("name");
            SceneObject* there = (standing || !node.used.empty()) && name ? object->Find(*name) : nullptr;
            Build(source, *child, object, there);
        }
        return object;
    }

    SceneObject* BuildUsed(const Template& source, const Node& node, SceneObject* parent) {
        auto used = Resources::Load<Template>(node.used);
        if (!used || depth > 20) {
            Fault(source, node.line, used ? "templates use each other in a circle" : "no template " + node.used);
            return nullptr;
        }
        ++depth;
        SceneObject* object = Build(*used, *used->root_, parent, nullptr);
        --depth;
        return object;
    }

    void AddPart(const Template& source, const Node::Part& part, SceneObject& object, bool mayStand) {
        const ComponentType* type = ComponentType::Find(part.type);
        if (!type || !type->make) {
            Fault(source, part.line, "no component type " + part.type);
            return;
        }
        Component* component = nullptr;
        if (mayStand)
            for (Component* one : object.components_)
                if (std::type_index(typeid(*one)) == type->type) component = one;
        if (!component) {
            component = type->make();
            object.Attach(component);
        }
        open.push_back({component, type, &part, &source});
    }

    void SetAttributes(const Template& source, const Node& node, SceneObject& object) {
        for (const auto& [name, value] : node.attributes)
            if (!SetAttribute(object, name, value))
                Fault(source, node.line, "can't read " + name + "=\"" + value + "\"");
    }

    static bool SetAttribute(SceneObject& object, const std::string& name, const std::string& value) {
        Transform& place = object.transform;
        auto set = [&]<class T>(T out, auto&& apply) {
            bool read = FieldReader<T>::Read(value, object, out);
            if (read) apply(out);
            return read;
        };
        float numbers[4];
        if (name == "name") return object.SetName(value), true;
        if (name == "layer") return object.SetLayer(value), true;
        if (name == "template") return true;
        if (name == "active") return set(true, [&](bool on) { object.activeSelf_ = on; });
        if (name == "position") return set(Vec3(), [&](Vec3 at) { place.SetLocalPosition(at); });
        if (name == "pivot") return set(Vec2(), [&](Vec2 pivot) { place.SetPivot(pivot); });
        if (name == "at") return set(Vec2(), [&](Vec2 at) { place.SetAnchoredPosition(at); });
        if (name == "size") return set(Vec2(), [&](Vec2 size) { place.SetSizeDelta(size); });
        if (name == "scale") {
            if (field_text::Numbers(value, numbers, 1)) return place.SetLocalScale(numbers[0]), true;
            return set(Vec3(), [&](Vec3 scale) { place.SetLocalScale(scale); });
        }
        if (name == "angles") {
            if (field_text::Numbers(value, numbers, 1)) return place.SetLocalAngles({0, 0, numbers[0]}), true;
            return set(Vec3(), [&](Vec3 angles) { place.SetLocalAngles(angles); });
        }
        if (name == "anchors") {
            if (field_text::Numbers(value, numbers, 2))
                return place.SetAnchors({numbers[0], numbers[1]}, {numbers[0], numbers[1]}), true;
            if (!field_text::Numbers(value, numbers, 4)) return false;
            return place.SetAnchors({numbers[0], numbers[1]}, {numbers[2], numbers[3]}), true;
        }
        if (name == "stretch") {
            if (!field_text::Numbers(value, numbers, 4)) return false;
            return place.Stretch(numbers[0], numbers[1], numbers[2], numbers[3]), true;
        }
        return false;
    }

    void SetFields() {
        std::vector<std::pair<Component*, const ComponentType::Field*>> given;
        for (const Open& one : open)
            for (const auto& [name, value] : one.part->fields) {
                const ComponentType::Field* field = one.type->FindField(name);
                if (!field)
                    Fault(*one.source, one.part->line, one.type->name + " has no field " + name);
                else if (field->set(*one.component, value))
                    given.emplace_back(one.component, field);
                else
                    Fault(*one.source, one.part->line,
                          "can't read " + one.type->name + " " + name + "=\"" + value + "\"");
            }
        std::vector<Component*> checked;
        for (const Open& one : open) {
            if (std::ranges::find(checked, one.component) != checked.end()) continue;
            checked.push_back(one.component);
            for (const ComponentType::Field* field : one.type->AllFields())
                if (field->needed && std::ranges::find(given, std::pair(one.component, field)) == given.end())
                    Fault(*one.source, one.part->line, one.type->name + " needs " + field->name);
        }
    }

    static void Rouse(SceneObject& object) {
        object.asleep_ = false;
        for (SceneObject* child : object.children_) Rouse(*child);
    }
};

SceneObject& Template::Copy(SceneObject* parent) const {
    std::vector<std::string> faults;
    Builder builder{.open = {}, .faults = faults};
    SceneObject& copy = *builder.Build(*this, *root_, parent, nullptr);
    builder.SetFields();
    for (const std::string& fault : faults) Log::Error("{}", fault);
    copy.SetName(name_ + "(Clone)");
    Builder::Rouse(copy);
    copy.SpreadActive(!parent || parent->Active());
    copy.Settle();
    return copy;
}

std::vector<std::string> Template::Check() const {
    std::vector<std::string> faults;
    Builder builder{.open = {}, .faults = faults};
    SceneObject& copy = *builder.Build(*this, *root_, nullptr, nullptr);
    builder.SetFields();
    copy.Destroy();
    return faults;
}

std::shared_ptr<Template> Template::LoadAsset(const std::string& path) {
    auto xml = Resources::ReadFile(path + ".xml");
    return xml ? Parse(path, *xml) : nullptr;
}

std::unique_ptr<Template::Node> Template::Node::Read(const pugi::xml_node& element, const std::string& xml) {
    auto node = std::make_unique<Node>();
    node->line = LineAt(xml, element.offset_debug());
    if (std::string_view(element.name()) == "Use") node->used = element.attribute("template").value();
    for (const auto& attribute : element.attributes())
        node->attributes.push_back({attribute.name(), attribute.value()});
    for (const auto& child : element.children()) {
        if (child.type() != pugi::node_element) continue;
        if (IsNode(child)) {
            node->children.push_back(Read(child, xml));
            continue;
        }
        Part part{child.name(), {}, LineAt(xml, child.offset_debug())};
        for (const auto& attribute : child.attributes()) part.fields.push_back({attribute.name(), attribute.value()});
        for (const auto& field : child.children("Field"))
            part.fields.push_back({field.attribute("name").value(), field.text().get()});
        node->parts.push_back(std::move(part));
    }
    return node;
}

std::shared_ptr<Template> Template::Parse(const std::string& path, const std::string& xml) {
    pugi::xml_document document;
    pugi::xml_parse_result result = document.load_buffer(xml.data(), xml.size());
    if (!result) {
        Log::Error("{}.xml:{}: {}", path, LineAt(xml, result.offset), result.description());
        return nullptr;
    }
    if (!IsNode(document.document_element())) return nullptr;  // another kind of XML file
    auto made = std::make_shared<Template>(path);
    made->root_ = Node::Read(document.document_element(), xml);
    const std::string* name = made->root_->Attribute("name");
    made->name_ = name ? *name : LastStep(path);
    return made;
}
