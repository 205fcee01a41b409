#pragma once

#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"
#include "foundation/types/BulletType.h"
#include "foundation/types/ComplexElementType.h"
#include "foundation/types/Directions.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class Element;
class Location;

// The one way in which pieces come onto the board. None when the type has no template.
class SpawnExtentions {
public:
    static Event<Element&> OnSpawn;  // a refill

    // Taken from the level's pool, not on the board yet.
    static Element* GetElement(Location& loc, ElementType type, int color, Directions dir,
                               ComplexElementType complexElementType = ComplexElementType::Null);
    // The same for a refill, in a random direction.
    static Element* SpawnElement(Location& loc, ElementType type, int color);
    static Element* SpawnAndAddElement(Location& loc, ElementType type, Point point, int color, bool isLocked = false,
                                       Directions dir = Directions::Up,
                                       ComplexElementType complexElementType = ComplexElementType::Null);

    // Puts another piece in the place of the cell's own. None, and nothing comes, when that one withstands.
    static Element* ConvertCell(Location& loc, Point point, ElementType typeToConvert, int color);
    static Element* ConvertElement(Location& loc, Element& element, ElementType typeToConvert, int color,
                                   ElementType origin);

    // What carries an explosion's hits, at the middle of the cell.
    template <class T>
    static T* SpawnExplosionBullet(Location& loc, Point point, BulletType type) {
        SceneObject* object = GetBullet(loc, point, type);
        T* bullet = object ? object->Get<T>() : nullptr;
        if (object && !bullet) RefuseBullet(*object);
        return bullet;
    }

private:
    static SceneObject* GetBullet(Location& loc, Point point, BulletType type);
    static void RefuseBullet(SceneObject& object);
};
