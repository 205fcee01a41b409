#pragma once

// For developers, who have changed what it shows. A level begins from its first move.
void RestartCurrentScreen();
