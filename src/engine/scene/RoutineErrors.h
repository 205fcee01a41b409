#pragma once

// How many routines have been ended by an error so far. Whoever steps one by hand sees by this whether it broke off.
int RoutineErrors();
