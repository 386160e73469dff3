/*
 * Arranges the growth entries and runs their movements. SetEntryState settles which buttons are
 * active; playAnim gives the active ones places in columns and lets them slide in one after
 * another; the end of the last slide calls OnSorted, which informs the mediator through
 * delegateAnimFinish. A poll in UpdateInternal repeats this when the due entries change. The
 * running slides stay in listSortAnim, so that a new round or a flight can stop them.
 */
#include "hud/entries/MainGrowthEntryView.h"

#include "config/define/MainUIAddtionType.h"
#include "config/records/StoneroomPo.h"
#include "features/cultivation/SkillProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/sidedungeons/StoneRoomProxy.h"
#include "hud/entries/EntryButtons.h"
#include "ui/Widgets.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "util/RateGate.h"

namespace G {

void MainGrowthEntryView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(group, "Group");
  b.Part(btnRole, "Group/BtnRole");
  b.Part(btnSkill, "Group/BtnSkill");
  b.Part(btnDazzle, "Group/BtnDazzle");
  b.Part(btnForge, "Group/BtnForge");
  b.Part(btnGuild, "Group/BtnGuild");
  b.Part(btnWuxue, "Group/BtnWuxue");
  b.Part(btnHorse, "Group/BtnHorse");
  b.Part(btnEquipGroup, "Group/BtnEquipGroup");
  b.Part(btnSoul, "Group/BtnSoul");
  b.Part(btnWuYi, "Group/BtnWuYi");
  b.Part(btnStudy, "Group/BtnStudy");
  b.Part(btnHunShi, "Group/BtnHunShi");
  b.Part(btnFood, "Group/BtnFood");
  b.Part(imgSkillRedPoint, "Group/BtnSkill/RedPoint");
}

void MainGrowthEntryView::Created() {
  BaseUIView::Created();
  NoteSender::SendNotification(NotificationConstant::GANG_VIEW_REFRESH_RED_POINT_DATA);
}

void MainGrowthEntryView::UpdateInternal() {
  if (EveryNth(kEntryPollFrames) && seen_.Changed(DueEntries(EntryStrip::Growth))) {
    const auto shown = [this] { return Where(group->Children(), [](const auto& button) { return button->Active(); }); };
    const auto before = shown();
    SetEntryState();
    // A change among the due entries may leave the same buttons active, and then nothing needs to
    // slide.
    if (shown() != before) playAnim();
  }
  if (OnUpdateFunction) OnUpdateFunction();
}

void MainGrowthEntryView::SetEntryState() {
  seen_.Changed(DueEntries(EntryStrip::Growth));  // what has changed until now is shown with this
  ShowEntries(EntryStrip::Growth, Node());
}

void MainGrowthEntryView::setAllIconState(bool shown) const {
  for (const auto& button : group->Children()) button->SetActive(shown);
}

void MainGrowthEntryView::showOneIcon(const Ref<SceneNode>& button) const {
  for (const auto& other : group->Children()) other->SetActive(other == button);
}

void MainGrowthEntryView::showStudyView(bool flag) const {
  auto& rooms = StoneRoomProxy::Instance();
  const auto next = rooms.GetNormalStoneRoomVo();
  // Only a next room that has no Info yet and isn't locked has to be asked for first. In the other
  // cases flag alone decides.
  if (!flag || !next || next->Info || rooms.IsLocked(next->Po->id)) return ShowPart(btnStudy, flag);
  // Captures the button and not the view, so the answer doesn't depend on this view.
  rooms.SendGetStoneroomData(next->Po->id, [button = btnStudy] { ShowPart(button, true); });
}

void MainGrowthEntryView::moveRight() const {
  constexpr float kOutOfSight = 300;
  for (const auto& button : group->Children()) button->Rect()->SetAnchored({kOutOfSight, button->Rect()->Anchored().y});
}

// Columns from the top down, the first at the right edge.
Vector2 MainGrowthEntryView::getPositionByActive(int n) {
  // Seven to a column: n = 0 stands at (-30, 67), n = 6 at (-30, -329), and n = 7 starts the next
  // column at (-90, 67).
  constexpr int kPerColumn = 7;
  const int column = n / kPerColumn, row = n % kPerColumn;
  return {static_cast<float>(-30 - 60 * column), static_cast<float>(67 - 66 * row)};
}

void MainGrowthEntryView::playAnim() {
  constexpr float kRunUp = 200, kOvershoot = 10, kSeconds = 0.2f, kStagger = 0.05f;
  stopAllSortAnim();  // it would drag buttons to the places that they had
  for (const auto& button : group->Children()) {
    if (!button->Active()) continue;
    // The number of slides so far is the next free place, so hidden buttons leave no gaps.
    const int n = static_cast<int>(listSortAnim.size());
    button->Rect()->SetAnchored(getPositionByActive(n));
    // Read after the anchored position is set, as the slide is reckoned in local coordinates.
    const Vector3 rest = button->Transform().LocalPosition();
    button->Transform().SetLocalPosition(rest + Vector3{kRunUp, 0, 0});
    // Button 0 starts after 0.05 s and button 3 after 0.2 s. Each but the first runs 10 past its
    // place and comes back.
    listSortAnim.emplace_back()
        .Wait(kStagger * static_cast<float>(n + 1))
        .Append(Tween::MoveLocal(button, engine::Axis::X, n == 0 ? rest.x : rest.x - kOvershoot, kSeconds))
        .Append(Tween::MoveLocal(button, engine::Axis::X, rest.x, kSeconds));
  }
  // The last button waits longest, so its end is the end of the whole round.
  if (!listSortAnim.empty()) listSortAnim.back().Call(WhenAlive(RefTo(this), [this] { OnSorted(); }));
}

void MainGrowthEntryView::OnSorted() const {
  if (delegateAnimFinish) delegateAnimFinish();
  MainUIAddtionType::mainUIRightBottomToggleState = MainUIRightBottomToggleState::IN_GROWTH;
}

void MainGrowthEntryView::stopAllSortAnim() {
  for (const auto& slide : std::exchange(listSortAnim, {})) slide.Kill();
}

engine::Sequence MainGrowthEntryView::playFly(const Ref<SceneNode>& button) {
  engine::Sequence flight;
  // Switched off on arrival. Where FlyIn follows up with a toggle, the button shows again among
  // the others.
  flight.Append(Tween::Anchored(button, Vector2{-25, 140}, 1)).Call(WhenAlive(button, [button] {
    button->SetActive(false);
    DebugUtil::log("隐藏按钮" + button->Name(), DebugUtil::INFO);
  }));
  return flight;
}

// Two sources share this dot. Each of the two methods looks up the other source as well, so that
// its own false doesn't put out a dot that is still wanted.
void MainGrowthEntryView::OnSlotUpgradeRedTipVisibleChanged(bool flag) const {
  const auto skills = SkillProxy::Instance();
  ShowPart(btnWuxue->Node().Find("RedPoint"),
           flag || !skills->redTipGenreSkillList.empty() || !skills->redTipGenreSkillBreakList.empty());
}

// The counterpart of the above, with the slot upgrade as the other source.
void MainGrowthEntryView::OnGenreSkillRedTipVisibleChanged(bool flag) const {
  ShowPart(btnWuxue->Node().Find("RedPoint"), flag || SkillProxy::Instance()->slotUpgradeRedTipVisible);
}

}  // namespace G
