/*
 * Registers AssetProxy through Provide, which is all that this module sets up.
 */
#include "framework/Provide.h"
#include "resource/bundles/AssetProxy.h"

namespace G {

void RegisterResource() { Provide<AssetProxy>(); }

}  // namespace G
