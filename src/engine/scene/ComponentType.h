/*
 * Describes component types by name and builds these descriptions from C++ member pointers.
 * COMPONENT creates a ComponentTypeOf, which registers an empty description at once; the chained
 * calls then add fields, methods and numbers to that registered entry. Each addition wraps a typed
 * member in a function that takes a plain Component, so callers need only a name and a text or a
 * float.
 */
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <vector>

#include "engine/scene/FieldReader.h"
#include "engine/scene/SceneObject.h"

// What templates, buttons and clip events know of a component type by name: its fields and its methods. Registered next
// to the type's own code, in a line each:
//
//     COMPONENT(CoinsPanel, PermanentView)
//         .Needs("amount", &CoinsPanel::amount)      // a reference that a template must give
//         .Field("speed", &CoinsPanel::speed)        // a member or a setter
//         .Method("OnPlus", &CoinsPanel::OnPlus);    // without an argument, or with one text
class ComponentType {
public:
    struct Field {
        std::string name;
        bool needed;
        std::function<bool(Component&, std::string_view text)> set;  // false: the text can't be read
    };
    struct Method {
        std::string name;
        std::function<void(Component&, const std::string& argument)> call;
    };

    struct Number {  // what clips move
        std::string name;
        std::function<float(const Component&)> get;
        std::function<void(Component&, float)> set;
    };

    std::string name;
    // type_index has no default constructor, so both need some type to begin with; ComponentTypeOf
    // replaces them.
    std::type_index type = typeid(Component);
    std::type_index base = typeid(Component);
    Component* (*make)() = nullptr;  // none for abstract types
    std::vector<Field> fields;
    std::vector<Method> methods;
    std::vector<Number> numbers;

    // All look through the base types.
    const Field* FindField(std::string_view name) const;
    const Method* FindMethod(std::string_view name) const;
    const Number* FindNumber(std::string_view name) const;
    std::vector<const Field*> AllFields() const;
    bool NeedsFields() const;

    static const ComponentType* Find(std::string_view name);
    static const ComponentType* Find(std::type_index type);
    // Looks up the object's actual class, not the static one. An unregistered class gives null
    // even if its base is registered.
    static const ComponentType* Of(const Component& component) { return Find(typeid(component)); }
    static std::vector<const ComponentType*> All();

protected:
    static ComponentType& Register(ComponentType type);
};

// Derives from ComponentType only to reach the protected Register; the description that counts is
// the one behind `type_`, not the inherited members.
template <class T, class Base>
class ComponentTypeOf : ComponentType {
public:
    explicit ComponentTypeOf(const char* name) {
        static_assert(std::is_base_of_v<Base, T>);
        ComponentType made;
        made.name = name;
        made.type = typeid(T);
        made.base = typeid(Base);
        // For other types `make` stays null, so it must be checked before it is called. The plus
        // turns the lambda into a plain function pointer.
        if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T>)
            made.make = +[]() -> Component* { return new T; };
        type_ = &Register(std::move(made));
    }

    // `Value Owner::*` would fit member functions too, with a function type as Value; the
    // constraint leaves those to the setter overload. Owner may be a base of T, so inherited
    // members can be registered as well.
    template <class Owner, class Value>
        requires(!std::is_function_v<Value>)
    ComponentTypeOf& Field(const char* name, Value Owner::* member, bool needed = false) {
        // The cast isn't checked: the component passed in must really be a T. The text is read
        // straight into the member, so a list that fails at its third item has already lost its
        // old content and holds the first two.
        type_->fields.push_back({name, needed, [member](Component& component, std::string_view text) {
                                     return FieldReader<Value>::Read(text, component.Object(),
                                                                     static_cast<T&>(component).*member);
                                 }});
        return *this;
    }
    template <class Owner, class Value>
    ComponentTypeOf& Field(const char* name, void (Owner::*setter)(Value)) {
        using Plain = std::remove_cvref_t<Value>;
        // Reads into a local value first, so the setter runs only for a text that could be read.
        // Plain drops const and the reference, as FieldReader is specialised for bare types: a
        // setter taking `const std::string&` uses the reader of std::string.
        type_->fields.push_back({name, false, [setter](Component& component, std::string_view text) {
                                     Plain value{};
                                     if (!FieldReader<Plain>::Read(text, component.Object(), value)) return false;
                                     (static_cast<T&>(component).*setter)(std::move(value));
                                     return true;
                                 }});
        return *this;
    }
    template <class Owner, class Value>
    ComponentTypeOf& Needs(const char* name, Value Owner::* member) {
        return Field(name, member, true);
    }

    // A value that clips can move: a pair of functions on the component, which may be lambdas.
    ComponentTypeOf& Number(const char* name, float (*get)(const T&), void (*set)(T&, float)) {
        // `get` and `set` are plain function pointers, so lambdas given here must not capture
        // anything.
        type_->numbers.push_back(
            {name, [get](const Component& component) { return get(static_cast<const T&>(component)); },
             [set](Component& component, float value) { set(static_cast<T&>(component), value); }});
        return *this;
    }

    // "red", "green", "blue" and "alpha" of a colour.
    template <Color T::* color>
    ComponentTypeOf& Channels() {
        return Channel<color, &Color::r>("red")
            .template Channel<color, &Color::g>("green")
            .template Channel<color, &Color::b>("blue")
            .template Channel<color, &Color::a>("alpha");
    }

    template <class Owner>
    ComponentTypeOf& Method(const char* name, void (Owner::*method)()) {
        // The argument is dropped, so a text given to such a method does no harm.
        type_->methods.push_back(
            {name, [method](Component& component, const std::string&) { (static_cast<T&>(component).*method)(); }});
        return *this;
    }
    template <class Owner, class Text>
    ComponentTypeOf& Method(const char* name, void (Owner::*method)(Text)) {
        type_->methods.push_back(
            {name, [method](Component& component, const std::string& argument) {
                 // A text that can't be read means that the method isn't called, and the caller
                 // isn't told: for an int parameter "5" calls it with 5, "x" does nothing.
                 std::remove_cvref_t<Text> value{};
                 if (!FieldReader<std::remove_cvref_t<Text>>::Read(argument, component.Object(), value)) return;
                 (static_cast<T&>(component).*method)(std::move(value));
             }});
        return *this;
    }

private:
    // Both member pointers are template arguments, not parameters, so that the lambdas capture
    // nothing and convert to the function pointers that Number takes.
    template <Color T::* color, float Color::* channel>
    ComponentTypeOf& Channel(const char* name) {
        return Number(
            name, [](const T& component) { return component.*color.*channel; },
            [](T& component, float value) { component.*color.*channel = value; });
    }

    // Points into the table of registered types, whose addresses stay. Copies of this object, such
    // as the one that COMPONENT makes from its temporary, therefore share one entry.
    ComponentType* type_;
};

// Ends without a semicolon so that calls can be chained to it. Type becomes part of a variable's
// name, so it must be a plain identifier without a namespace.
#define COMPONENT(Type, Base) \
    static const ComponentTypeOf<Type, Base> registered##Type = ComponentTypeOf<Type, Base>(#Type)
