#pragma once

#include <string>

#include "foundation/types/BulletType.h"
#include "foundation/types/ElementType.h"

// Where the templates of board pieces and explosion bullets are. Kinds without a template have an empty path.
class PathsConfig {
public:
    static const std::string& GetElementPath(ElementType type);
    static const std::string& GetBulletPath(BulletType type);
};
