/*
 * Defines the default constructor in this source file, not inline.
 */
#include "backend/ParseDB.h"

ParseDB::ParseDB() = default;
