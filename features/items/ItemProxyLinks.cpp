/*
 * Turns an item into JSON text for a link and back. Writing copies the ItemVO into a ChatItemVO,
 * which names the fields, and puts the inscription map into a JSON object with text keys. Reading
 * takes the same steps backwards and gives null for text that can't be converted or an item id
 * without a row.
 */
#include "config/records/NewItemPo.h"
#include "engine/core/Json.h"
#include "features/equipment/GemFillVO.h"
#include "features/items/ItemProxy.h"
#include "util/Text.h"

namespace G {

// What a link carries of an item, under the names that all clients read.
struct ChatItemVO : ItemVO {
  void Fields(JsonFields& f) {
    // These locals take the place of the item's own packTab and of two maps: a written link has 0
    // and an unset value there, and what a read link says of them is dropped.
    int noTab = 0;
    Json noMap;
    f("index", index);
    f("itemId", itemId);
    f("num", num);
    f("bind", bind);
    f("enhance", enhance);
    f("type", type);
    f("packTab", noTab);
    f("subType", subType);
    f("locked", locked);
    f("sellDttm", sellDttm);
    f("select", select);
    f("equipSlotLv", equipSlotLv);
    f("equipmentAttrList", equipmentAttrList);
    f("equipEntryList", equipEntryList);
    f("equipmentClearAttrList", equipmentClearAttrList);
    f("equipmentRecastAttrList", equipmentRecastAttrList);
    f("equipmentRecastTempAttrList", equipmentRecastTempAttrList);
    f("equipmentInscriptionAttrList", equipmentInscriptionAttrList);
    f("equipmentGems", equipmentGems);
    f("equipmentRecastAttrMap", noMap);
    f("equipmentRecastTempAttrMap", noMap);
    f("equipmentInscriptionAttrMap", inscriptions);
    f("recastCount", recastCount);
    f("clearCount", clearCount);
    f("inscriptionItemId", inscriptionItemId);
    f("speId", speId);
  }

  Json inscriptions;  // the keys of an object are texts
};

std::string ItemProxy::toJasonStrByItemVo(const Ptr<ItemVO>& itemVo) {
  ChatItemVO link{*itemVo};
  // Key 7 with value 120 becomes "7": 120.
  for (const auto& [id, value] : itemVo->equipmentInscriptionAttrMap) link.inscriptions.Set(std::to_string(id), value);
  return Json::From(link).Write();
}

Ptr<ItemVO> ItemProxy::toItemVoByJson(std::string_view jsonStr) {
  try {
    auto link = Json::Parse(jsonStr).As<ChatItemVO>();
    // An id that this client's tables don't know gives null, before the rest of the link is used.
    if (!Find<NewItemPo>(link.itemId)) return {};
    if (!link.inscriptions.IsNull()) {
      for (const auto& [id, value] : link.inscriptions.Members()) {
        link.equipmentInscriptionAttrMap.Set(text::Int(id), value.As<int>());
      }
    }
    return New<ItemVO>(std::move(link));
  } catch (const Fault&) {
    return {};
  }
}

}  // namespace G
