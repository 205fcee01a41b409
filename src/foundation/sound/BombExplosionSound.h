/*
 * Names the explosion sounds that MediaController::PlayBombExplosion maps to clips.
 */
#pragma once

enum class BombExplosionSound { Line, Area, Fly, Color, Boomerang, BoxingFist };
