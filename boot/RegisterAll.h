#pragma once

// Tells the framework all that the client consists of. To be called once, before the first scene is loaded.
void RegisterAll();
