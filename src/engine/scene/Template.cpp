/*
 * Turns XML into a tree of Nodes once, and builds scene objects from it for each copy. Parse and
 * Node::Read keep all values as raw text, because parameters differ from use to use. Builder then
 * makes objects and components while everything is asleep, noting each component in `open`, and
 * only afterwards sets the fields, when the whole tree stands. Copy finally rouses the objects and
 * lets the hooks run, whereas Check throws the sleeping tree away and keeps just the faults.
 * Faults don't stop the building.
 */
#include "engine/scene/Template.h"

#include <algorithm>
#include <cctype>
#include <deque>
#include <optional>
#include <pugixml.hpp>
#include <utility>

#include "engine/base/Log.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/FieldReader.h"
#include "engine/scene/Scene.h"

// The parsed file, which building only reads, so one Node tree serves many copies. Texts still
// contain their $names.
struct Template::Node {
    struct Text {
        std::string name;
        std::string value;
    };
    struct Part {  // one component, or changes to one that is there
        std::string type;
        std::optional<std::string> condition;
        std::vector<Text> fields;
        int line;
    };
    std::string used;  // path of the template that this one stands for
    std::optional<std::string> condition;
    std::vector<Text> parameters;  // of the template, at its root
    std::vector<Text> attributes;
    std::vector<Part> parts;
    std::vector<std::unique_ptr<Node>> children;
    int line = 0;

    static std::unique_ptr<Node> Read(const pugi::xml_node& element, const std::string& xml);
    static Part ReadPart(const pugi::xml_node& element, const std::string& xml);
    // Null means not given, which callers tell apart from given but empty. Of several with the
    // same name the first counts.
    static const std::string* Find(const std::vector<Text>& texts, std::string_view name) {
        auto found = std::ranges::find(texts, name, &Text::name);
        return found == texts.end() ? nullptr : &found->value;
    }
    const std::string* Attribute(std::string_view name) const { return Find(attributes, name); }
};

Template::Template(std::string path) : path_(std::move(path)) {}

// Defined here because the unique_ptr to Node needs the complete type to delete it.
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

// Without a slash, npos + 1 wraps to 0 and the whole path is returned.
std::string LastStep(const std::string& path) { return path.substr(path.rfind('/') + 1); }

}  // namespace

// Builds the tree asleep, then sets every field, so that references find their targets; the copy wakes after that.
struct Template::Builder {
    // One use of a template, with the values of its parameters.
    struct Use {
        // Faults are reported against this template's file, even while another one is using it.
        const Template& source;
        std::vector<Node::Text> values;
    };
    struct Open {
        // A component whose fields still wait to be set. The same component can be listed several
        // times, once by its own template and again by each element that changes it.
        Component* component;
        const ComponentType* type;
        const Node::Part* part;
        const Use* use;
    };
    std::vector<std::string>& faults;
    // A deque, since adding at its end leaves references to earlier uses valid; `open` and the
    // running Build calls hold on to them.
    std::deque<Use> uses{};
    std::vector<Open> open{};
    // Holds the last text that Fill put together.
    std::string filled{};
    int depth = 0;

    void Fault(const Use& use, int line, const std::string& text) {
        faults.push_back(use.source.path_ + ".xml:" + std::to_string(line) + ": " + text);
    }

    SceneObject& BuildAll(const Template& source, SceneObject* parent) {
        // `uses` and `open` refer to each other's contents and to the Nodes, so the fields are set
        // while this Builder still lives.
        SceneObject& copy = *Build(Begin(source), *source.root_, parent, nullptr);
        SetFields();
        return copy;
    }

    // `user`: the element that uses the template, of a use of its own.
    const Use& Begin(const Template& source, const Use* of = nullptr, const Node* user = nullptr) {
        Use& use = uses.emplace_back(Use{source, {}});
        // A value given by the user is filled with the user's own parameters, a default with those
        // of this use that are already listed. A default can therefore mention only parameters
        // that stand before it. `of` must be there whenever `user` is.
        for (const auto& [name, usual] : source.root_->parameters) {
            const std::string* given = user ? user->Attribute(name) : nullptr;
            use.values.push_back({name, given ? Fill(*of, user->line, *given) : Fill(use, source.root_->line, usual)});
        }
        return use;
    }

    // The text with values in place of the parameters' names. What it answers holds until the next call.
    const std::string& Fill(const Use& use, int line, const std::string& text) {
        size_t mark = text.find('$');
        // Text without a mark is handed back itself, with no copy made.
        if (mark == std::string::npos) return text;
        std::string made = text.substr(0, mark);
        // With tone as "Green", "UI/Sign$tone" has its mark at 7 and the name's end at 12, and
        // becomes "UI/SignGreen". A name runs over all letters and digits that follow, so
        // "$toneBig" asks for toneBig. Inserted values aren't searched for further marks.
        while (mark < text.size()) {
            size_t end = mark + 1;
            while (end < text.size() && std::isalnum(static_cast<unsigned char>(text[end]))) ++end;
            std::string name = text.substr(mark + 1, end - mark - 1);
            bool isName = !name.empty() && std::isalpha(static_cast<unsigned char>(name[0]));
            const std::string* value = isName ? Node::Find(use.values, name) : nullptr;
            if (isName && !value) Fault(use, line, "no parameter " + name);
            // An unknown name stays in the text as written, and so does a mark without a name,
            // such as "$5"; only the former is a fault.
            made += value ? *value : text.substr(mark, end - mark);
            // Turns npos into the text's length, which copies the remainder and ends the loop.
            mark = std::min(text.find('$', end), text.size());
            made += text.substr(end, mark - end);
        }
        return filled = std::move(made);
    }

    bool IsLeftOut(const Use& use, int line, const std::optional<std::string>& condition) {
        if (!condition) return false;
        const std::string& value = Fill(use, line, *condition);
        // Just these two count as no; "0" keeps the element.
        return value.empty() || value == "false";
    }

    // `standing`: an object of a used template that this node changes.
    SceneObject* Build(const Use& use, const Node& node, SceneObject* parent, SceneObject* standing) {
        // The object is one of three: the standing one, the root of a used template, or a new one.
        // A use that failed gets a new, plain object, so that the rest of its element can still be
        // built.
        SceneObject* object = standing;
        const Template* used = nullptr;
        if (!node.used.empty()) object = BuildUsed(use, node, parent, used);
        if (!object) {
            // Named after the template for now; a name attribute replaces that in SetAttributes.
            object = &SceneObject::Create(use.source.name_, parent);
            // Create has just made the object active if its parent is. It is put to sleep before
            // it gets any component, so Attach wakes nothing.
            object->asleep_ = true;
            object->SpreadActive(false);
        }
        SetAttributes(use, node, *object, used, object == standing);
        // Only where a used template has already put things can parts and children refer to
        // standing ones. Elsewhere they are always added, even two of the same type.
        bool changes = object == standing || used;
        for (const Node::Part& part : node.parts)
            if (!IsLeftOut(use, part.line, part.condition)) AddPart(use, part, *object, changes);
        for (const auto& child : node.children)
            if (!IsLeftOut(use, child->line, child->condition)) BuildChild(use, *child, *object, changes);
        return object;
    }

    void BuildChild(const Use& use, const Node& child, SceneObject& parent, bool mayStand) {
        const std::string* given = child.Attribute("name");
        std::string name = given ? Fill(use, child.line, *given) : "";
        // A plain name that isn't found makes a new child. A path like "Panel/Text" can only mean
        // an object that is there, so without it the element is skipped with a fault.
        SceneObject* there = mayStand && given ? parent.Find(name) : nullptr;
        if (mayStand && !there && name.find('/') != std::string::npos)
            Fault(use, child.line, "no object " + name + " to change");
        else
            Build(use, child, &parent, there);
    }

    SceneObject* BuildUsed(const Use& use, const Node& node, SceneObject* parent, const Template*& used) {
        std::string path = Fill(use, node.line, node.used);
        auto found = Resources::Load<Template>(path);
        // A circle would go on forever, so nesting ends here: 21 uses may lie within each other,
        // and the next one is refused.
        if (!found || depth > 20) {
            Fault(use, node.line, found ? "templates use each other in a circle" : "no template " + path);
            return nullptr;
        }
        used = found.get();  // stays loaded: resources are released between frames
        ++depth;
        // The used template is built completely, with its own attributes and parts, before Build
        // goes on with those of the user. What the user gives is thus applied later and wins.
        SceneObject* object = Build(Begin(*used, &use, &node), *used->root_, parent, nullptr);
        --depth;
        return object;
    }

    void AddPart(const Use& use, const Node::Part& part, SceneObject& object, bool mayStand) {
        const ComponentType* type = ComponentType::Find(part.type);
        if (!type || !type->make) {
            Fault(use, part.line, "no component type " + part.type);
            return;
        }
        // Inside a use the first component that fits is changed, so a second part of the same type
        // changes that one again.
        Component* component = mayStand ? FindStanding(object, *type) : nullptr;
        if (!component) component = &Make(object, *type);
        // Fields are set in the order of this list, so a user's values overwrite those of the
        // template.
        open.push_back({component, type, &part, &use});
    }

    static Component& Make(SceneObject& object, const ComponentType& type) {
        Component* component = type.make();
        object.Attach(component);
        return *component;
    }

    Component* FindStanding(SceneObject& object, const ComponentType& type) {
        // Looks for the exact type first, then for each base in turn. If the part names a type
        // derived from one that is there, the standing component is replaced; a standing one of a
        // more derived type doesn't match.
        for (const ComponentType* wanted = &type; wanted; wanted = ComponentType::Find(wanted->base))
            for (Component* one : object.components_)
                if (std::type_index(typeid(*one)) == wanted->type)
                    return wanted == &type ? one : &Replace(object, *one, type);
        return nullptr;
    }

    // By one of a derived type, which gets the same fields.
    Component& Replace(SceneObject& object, Component& old, const ComponentType& type) {
        Component& heir = Make(object, type);
        // Make has put the heir at the end; it is taken off there and moves to the old one's
        // position, so look-ups keep their order.
        object.components_.pop_back();
        std::ranges::replace(object.components_, &old, &heir);
        // Fields noted for the old component now go to the heir, looked up in its type. This has
        // to happen before the old one is disposed of, as SetFields would still write to it.
        for (Open& one : open)
            if (one.component == &old) one.component = &heir, one.type = &type;
        old.Dispose();
        return heir;
    }

    void SetAttributes(const Use& use, const Node& node, SceneObject& object, const Template* used, bool isNamed) {
        for (const auto& [name, value] : node.attributes) {
            // The name of a standing object was the path to find it by and must not rename it.
            // Parameters of the used template are values for Begin, not attributes of the object,
            // even if they are called the same as one.
            if ((isNamed && name == "name") || (used && Node::Find(used->root_->parameters, name))) continue;
            const std::string& full = Fill(use, node.line, value);
            if (!SetAttribute(object, name, full)) Fault(use, node.line, "can't read " + name + "=\"" + full + "\"");
        }
    }

    // Applies one attribute. False stands for an unknown name as well as for an unreadable value.
    // Attributes come in the file's order, which matters where one builds on another.
    static bool SetAttribute(SceneObject& object, const std::string& name, const std::string& value) {
        Transform& place = object.transform;
        auto set = [&]<class T>(T out, auto&& apply) {
            // The object is touched only if the value could be read.
            bool read = FieldReader<T>::Read(value, object, out);
            if (read) apply(out);
            return read;
        };
        float numbers[4];
        if (name == "name") return object.SetName(value), true;
        if (name == "layer") return object.SetLayer(value), true;
        // Already taken up by Node::Read, which leaves it among the attributes.
        if (name == "template") return true;
        // Writes the flag alone, without SetActive and its hooks; Copy works out the effective
        // state at the end.
        if (name == "active") return set(true, [&](bool on) { object.activeSelf_ = on; });
        if (name == "position") return set(Vec3(), [&](Vec3 at) { place.SetLocalPosition(at); });
        if (name == "pivot") return set(Vec2(), [&](Vec2 pivot) { place.SetPivot(pivot); });
        if (name == "at") return set(Vec2(), [&](Vec2 at) { place.SetAnchoredPosition(at); });
        if (name == "size") return set(Vec2(), [&](Vec2 size) { place.SetSizeDelta(size); });
        if (name == "scale") {
            // One number is for all axes, while three are read as a Vec3.
            if (field_text::Numbers(value, numbers, 1)) return place.SetLocalScale(numbers[0]), true;
            return set(Vec3(), [&](Vec3 scale) { place.SetLocalScale(scale); });
        }
        if (name == "angles") {
            // A single number turns about z: "30" becomes 0, 0, 30.
            if (field_text::Numbers(value, numbers, 1)) return place.SetLocalAngles({0, 0, numbers[0]}), true;
            return set(Vec3(), [&](Vec3 angles) { place.SetLocalAngles(angles); });
        }
        if (name == "anchors") {
            // Two numbers are a point, with both corners the same: "0.5 1" gives minimum and
            // maximum (0.5, 1).
            if (field_text::Numbers(value, numbers, 2))
                return place.SetAnchors({numbers[0], numbers[1]}, {numbers[0], numbers[1]}), true;
            if (!field_text::Numbers(value, numbers, 4)) return false;
            return place.SetAnchors({numbers[0], numbers[1]}, {numbers[2], numbers[3]}), true;
        }
        if (name == "stretch") {
            if (!field_text::Numbers(value, numbers, 4)) return false;
            // Stretch works out its offset from the pivot held at this moment, so a pivot
            // attribute has to stand before this one.
            return place.Stretch(numbers[0], numbers[1], numbers[2], numbers[3]), true;
        }
        return false;
    }

    void SetFields() {
        // Collects what was really set; a needed field with an unreadable value is reported as
        // missing, too.
        std::vector<std::pair<Component*, const ComponentType::Field*>> given;
        for (const Open& one : open)
            for (const auto& [name, value] : one.part->fields) {
                const ComponentType::Field* field = one.type->FindField(name);
                if (!field) {
                    Fault(*one.use, one.part->line, one.type->name + " has no field " + name);
                    continue;
                }
                const std::string& full = Fill(*one.use, one.part->line, value);
                if (field->set(*one.component, full))
                    given.emplace_back(one.component, field);
                else
                    Fault(*one.use, one.part->line, "can't read " + one.type->name + " " + name + "=\"" + full + "\"");
            }
        std::vector<Component*> checked;
        for (const Open& one : open) {
            // A component listed several times is checked once, after all its entries have been
            // applied, so a user may supply what the template left out. The fault names the line
            // of the first entry.
            if (std::ranges::find(checked, one.component) != checked.end()) continue;
            checked.push_back(one.component);
            if (!one.type->NeedsFields()) continue;
            for (const ComponentType::Field* field : one.type->AllFields())
                if (field->needed && std::ranges::find(given, std::pair(one.component, field)) == given.end())
                    Fault(*one.use, one.part->line, one.type->name + " needs " + field->name);
        }
    }

    // Clears the flags only. Nothing becomes active until SpreadActive runs over the tree.
    static void Rouse(SceneObject& object) {
        object.asleep_ = false;
        for (SceneObject* child : object.children_) Rouse(*child);
    }
};

SceneObject& Template::Copy(SceneObject* parent) const {
    std::vector<std::string> faults;
    // The Builder ends with this line, but the faults are strings of their own and remain.
    SceneObject& copy = Builder{faults}.BuildAll(*this, parent);
    for (const std::string& fault : faults) Log::Error("{}", fault);
    copy.SetName(name_ + "(Clone)");
    // The order matters: SpreadActive counts sleeping objects as inactive, and Settle calls hooks
    // by the flags that SpreadActive has written.
    Builder::Rouse(copy);
    copy.SpreadActive(!parent || parent->Active());
    copy.Settle();
    return copy;
}

std::vector<std::string> Template::Check() const {
    std::vector<std::string> faults;
    // Really builds the tree, so constructors and field setters run, but as it is never roused,
    // OnWake and OnEnable don't.
    Builder{faults}.BuildAll(*this, nullptr).Destroy();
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
    if (auto condition = element.attribute("if")) node->condition = condition.value();
    for (const auto& attribute : element.attributes())
        if (std::string_view(attribute.name()) != "if")
            node->attributes.push_back({attribute.name(), attribute.value()});
    // Parameters are special only directly below the file's root element; deeper down that name is
    // read as a component type.
    bool isRoot = element.parent() == element.root();
    for (const auto& child : element.children()) {
        // Passes over comments and loose text.
        if (child.type() != pugi::node_element) continue;
        if (IsNode(child))
            node->children.push_back(Read(child, xml));
        else if (isRoot && std::string_view(child.name()) == "Parameters")
            for (const auto& one : child.attributes()) node->parameters.push_back({one.name(), one.value()});
        else
            node->parts.push_back(ReadPart(child, xml));
    }
    return node;
}

Template::Node::Part Template::Node::ReadPart(const pugi::xml_node& element, const std::string& xml) {
    Part part{element.name(), {}, {}, LineAt(xml, element.offset_debug())};
    if (auto condition = element.attribute("if")) part.condition = condition.value();
    for (const auto& attribute : element.attributes())
        if (std::string_view(attribute.name()) != "if") part.fields.push_back({attribute.name(), attribute.value()});
    for (const auto& field : element.children("Field"))
        part.fields.push_back({field.attribute("name").value(), field.text().get()});
    // Puts fields into the order of registration. Unknown ones go to the end, and equal names keep
    // the file's order, so the last one is set last: with a and b registered, "b x a" becomes "a b
    // x". The type has to be registered before the file is parsed, or the file's order stays.
    if (const ComponentType* type = ComponentType::Find(part.type)) {
        auto all = type->AllFields();
        std::ranges::stable_sort(part.fields, {}, [&all](const Text& field) {
            return std::ranges::find(all, field.name, &ComponentType::Field::name) - all.begin();
        });
    }
    return part;
}

std::shared_ptr<Template> Template::Parse(const std::string& path, const std::string& xml) {
    pugi::xml_document document;
    // pugixml parses a copy of its own, so `xml` stays unchanged for counting lines.
    pugi::xml_parse_result result = document.load_buffer(xml.data(), xml.size());
    if (!result) {
        Log::Error("{}.xml:{}: {}", path, LineAt(xml, result.offset), result.description());
        return nullptr;
    }
    if (!IsNode(document.document_element())) return nullptr;  // another kind of XML file
    auto made = std::make_shared<Template>(path);
    made->root_ = Node::Read(document.document_element(), xml);
    const std::string* name = made->root_->Attribute("name");
    // The root's name is taken as written, without filling in parameters.
    made->name_ = name ? *name : LastStep(path);
    return made;
}
