/*
 * Registers a group for each record type of `AllRecords` with the item manager and later has them
 * all loaded. `Init` must come before `Load`, since it hands over both the groups and the helper
 * that fetches a table's bytes by name.
 */
#include "config/NewItemProxy.h"

#include "config/AllRecords.h"
#include "config/ItemManager.h"
#include "framework/KFramework.h"
#include "resource/bundles/AssetProxy.h"

namespace G {

template <class... T>
static void AddGroups(F::Item::ItemManager& manager, RecordList<T...>) {
  // Items alone are looked up by ids that are unique beyond their table.
  ((std::is_same_v<T, NewItemPo> ? manager.AddGlobalGroup<NewItemPo>()
                                 : manager.AddStaticGroup(F::Item::StaticGroup<T>::Get())),
   ...);
}

void NewItemProxy::Init() {
  auto& manager = KFramework::ItemManager();
  manager.SetItemGroupHelper([](std::string_view table) -> std::optional<std::string> {
    const auto asset = AssetProxy::LoadConfigSync(table);
    // Copies the bytes, so the result does not depend on the asset staying loaded.
    return asset ? std::optional(asset->bytes) : std::nullopt;
  });
  AddGroups(manager, AllRecords());
}

void NewItemProxy::Load() { KFramework::ItemManager().LoadAll(); }

}  // namespace G
