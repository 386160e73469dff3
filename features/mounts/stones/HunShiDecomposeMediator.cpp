/*
 * Lets the player pick soul stones from the bag and break them down. The picks are kept in
 * HunShiProxy::decomposeSelectList, filled by four quality toggles or changed stone by stone in
 * the list. Changes by toggle redraw the whole list through SetInfo, while single picks only renew
 * the count and the yield. A changed bag empties the picks.
 */
#include "features/mounts/stones/HunShiDecomposeMediator.h"

#include "config/records/NewStoneBasicPo.h"
#include "engine/widgets/Toggle.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemLook.h"
#include "features/mounts/OwnNotes.h"
#include "features/mounts/stones/HunShiItem.h"
#include "net/messages/Mounts.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"

namespace G {

void HunShiDecomposeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<HunShiItem>(loop, "Left/Scroll View/List");
  b.Part(noStone, "Left/Empty");
  b.Part(texCapacity, "Left/Capacity");
  b.Parts(togQuality, "Right/ToggleGroup/Quality{0}", 1, 4);
  b.Part(btnSelect, "Right/BtnSelect");
  b.Part(texSelectNum, "Right/SelectNum");
  b.Part(texReceiveNum, "Right/Receive/Num");
  b.Part(imgResourseIcon, "Right/Receive/Icon");
  b.Part(btnDecompose, "Right/BtnDecompose");
}

HunShiDecomposeMediator::HunShiDecomposeMediator() : WindowMediator("HunShiDecomposeMediator") {
  On(NotificationConstant::SHOW_HUNSHI_DECOMPOSE, &HunShiDecomposeMediator::ShowView);
  On(NotificationConstant::UPDATE_HUNSHI_LIST, &HunShiDecomposeMediator::OnListChanged, When::Active);
}

void HunShiDecomposeMediator::ShowView(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) BindEvent();
  if (view) SetQualities(false);
}

void HunShiDecomposeMediator::BindEvent() {
  for (const auto& toggle : view->togQuality) toggle->changed.Add([this](bool) { OnChangeValue(); });
  view->loop->InitRendererList([this](DynamicInfinityItem& item) { OnSelectItem(item.GetData<HunShiProxy::Stone>()); });
  Click(view->btnSelect, [this] { SetQualities(true); });
  Click(view->btnDecompose, &OnBreakDown);
  ItemIcon(view->imgResourseIcon, ResourcePointType::SOUL_CRYSTAL);
}

void HunShiDecomposeMediator::SetQualities(bool on) {
  // Sets the toggles without their handlers, so the picks are worked out once below instead of
  // once for each toggle.
  for (const auto& toggle : view->togQuality) toggle->SetQuietly(on);
  OnChangeValue();
}

void HunShiDecomposeMediator::OnChangeValue() {
  constexpr int kBestQuality = 6;
  auto& model = HunShiProxy::Instance();
  model.decomposeSelectList = Where(ValuesOf(model.bagHunShi), [this](const auto& stone) {
    // The toggles run from the best quality down: quality 6 gives 6 + 1 - 6 = 1, quality 3 gives
    // 4. Quality 2 would give 5, finds no toggle and falls back to null, so such stones are only
    // picked by hand. The result replaces earlier picks, including those made by hand.
    const auto toggle = At1(view->togQuality, kBestQuality + 1 - HunShiProxy::KindOf(stone)->quality, Ref<Toggle>());
    return toggle && toggle->IsOn();
  });
  SetInfo();
}

void HunShiDecomposeMediator::OnListChanged() {
  // Picked stones may have left the bag, so none is carried over.
  HunShiProxy::Instance().decomposeSelectList.clear();
  SetInfo();
}

void HunShiDecomposeMediator::OnSelectItem(const HunShiProxy::Stone& stone) {
  auto& picked = HunShiProxy::Instance().decomposeSelectList;
  // A second click takes the stone out again: if nothing was erased, it wasn't picked yet and is
  // added.
  if (std::erase(picked, stone) == 0) picked.push_back(stone);
  ShowYield();
}

void HunShiDecomposeMediator::SetInfo() {
  const auto& bag = HunShiProxy::Instance().bagHunShi;
  view->noStone->SetActive(bag.empty());
  view->loop->SetDataProvider(HunShiProxy::Sort(ValuesOf(bag)));
  view->texCapacity->SetText(Format("{0}/{1}", bag.size(), HunShiProxy::GetSoulBagMaxCount()));
  ShowYield();
}

void HunShiDecomposeMediator::ShowYield() {
  const auto& model = HunShiProxy::Instance();
  view->texSelectNum->SetText(
      Format(KLocalization::GetLocalString("已选中魂石：{0}个"), model.decomposeSelectList.size()));
  view->texReceiveNum->SetText(std::to_string(model.GetBreakDownNum()));
}

void HunShiDecomposeMediator::OnBreakDown() {
  std::vector<std::int64_t> ids;
  bool rare = false;
  for (const auto& stone : HunShiProxy::Instance().decomposeSelectList) {
    ids.push_back(stone->id);
    rare |= HunShiProxy::KindOf(stone)->quality >= HunShiProxy::kLeastRareQuality;
  }
  // Holds its own copy of the ids, since the answer to the question may come after the picks have
  // changed.
  const auto send = [ids] { HunShiProxy::SendSoulStoneBreakDown(ids); };
  if (!rare) return send();
  AskFirst(KLocalization::GetLocalString("魂石分解"),
           KLocalization::GetLocalString("橙色、红色魂石为稀有魂石，是否分解？"), send, MessageBoxStyleType::OK_CANCLE);
}

}  // namespace G
