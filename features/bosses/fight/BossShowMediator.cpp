#include "features/bosses/fight/BossShowMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewSkillPo.h"
#include "features/bosses/BossNotes.h"
#include "features/role/NewClanType.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "util/Text.h"
#include "world/story/StoryController.h"
#include "world/story/StoryMgr.h"

namespace G {

static Str BossShowText(Str withIds) {
  KLocalization::GetLocalStringByStringParm(withIds);
  return withIds;
}

void BossShowView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(common, "Common");
  b.Part(bossShowBg, "Common/BossShowBg");
  b.Part(nameIcon, "Common/NameIcon");
  b.Part(bossDesc, "Common/BossDesc");
  b.Part(stone, "Stone");
  b.Part(photo, "Stone/Photo");
  b.Part(desNode, "Stone/DesNode");
  b.Part(clanName, "Stone/DesNode/Des");
  b.Part(clanDes, "Stone/DesNode/ClanDes");
  b.Part(skillNode, "Stone/Skills");
  for (int number = 1; auto& skill : skills) {
    const std::string path = Format("Stone/Skills/Skill{0}", number++);
    b.Part(skill.icon, path + "/Icon/Image");
    b.Part(skill.name, path + "/Name");
    b.Part(skill.des, path + "/Des");
  }
}

void BossShowView::Created() {
  BaseUIView::Created();
  HideParts(stone, skills.at(0).icon, skills.at(1).icon);
}

void BossShowView::DoUIAnimation() {
  enum { kBanner, kCard };
  constexpr int kLasts = 15'000;
  StopRoutines();
  HideParts(nameIcon, bossShowBg, bossDesc);
  const auto story = StoryController::instance;
  boss_ = story ? G::Find<NewMonsterPo>(story->actionGroup) : Row<NewMonsterPo>();
  if (!boss_) return;
  if (boss_->storyType == kBanner) PlayBanner();
  if (boss_->storyType == kCard) PlayCard();
  AfterMilliseconds(kLasts, [this] { CloseBossShow(); });
}

void BossShowView::AfterMilliseconds(int delay, std::function<void()> step) {
  if (delay > 0) After(RefTo(this), static_cast<float>(delay) / 1000, std::move(step));
}

void BossShowView::PlayBanner() {
  stone->SetActive(false);
  common->SetActive(true);
  nameIcon->SetSprite(ResourcesMgr::loadSpriteSync(std::to_string(boss_->id)));
  // Tables write the tags of rich text in round brackets.
  std::string description = text::WithLineBreaks(std::string(boss_->description.Text()));
  std::ranges::replace(description, '(', '<');
  std::ranges::replace(description, ')', '>');
  bossDesc->SetText(description);
  AfterMilliseconds(boss_->storyUiDelay, [this] { DoDesAni(); });
  AfterMilliseconds(boss_->storyUiMiss, [this] { HideParts(bossShowBg, bossDesc); });
  AfterMilliseconds(boss_->storyNameDelay, [this] { DoNameAni(); });
  AfterMilliseconds(boss_->storyNameMiss, [this] { HideParts(nameIcon); });
}

void BossShowView::DoDesAni() const {
  if (const auto story = StoryController::instance; story && story->showBossId != 0) {
    nameIcon->SetSprite(ResourcesMgr::loadSpriteSync(std::to_string(story->showBossId)));
  }
  for (const auto& node : {bossShowBg, RefTo(&bossDesc->Node())}) {
    node->Transform().SetLocalPosition({-1136, -264, 0});
    node->SetActive(true);
    engine::Tween::MoveLocal(node, Vector3{0, -147, 0}, 0.5f);
  }
}

void BossShowView::DoNameAni() const {
  if (!nameIcon->GetSprite()) return;
  const auto node = RefTo(&nameIcon->Node());
  node->Transform().SetLocalScale({10, 10, 10});
  node->SetActive(true);
  engine::Tween::Scale(node, {1, 1, 1}, 0.1f, {.onComplete = [node] { engine::Tween::Shake(node, 0.1f, 20, 50); }});
}

void BossShowView::PlayCard() {
  common->SetActive(false);
  AfterMilliseconds(boss_->storyUiDelay, [this] { StoneUIDelay(); });
  AfterMilliseconds(boss_->storyUiMiss, [this] { stone->SetActive(false); });
}

void BossShowView::StoneUIDelay() const {
  const std::string bust = Format("role_bust_{0}", boss_->StoryClan);
  stone->SetActive(true);
  clanDes->SetText(BossShowText(boss_->StoryDes));
  ShowSprite(clanName, "bossShow_ui", Format("text_clan_{0}", boss_->StoryClan));
  ShowSprite(photo, bust, bust);
  SetSkillDes();
  SlideIn(desNode, {100, 0, 0}, 0);
  SlideIn(skillNode, {-200, -120, 0}, -100);
  SlideIn(RefTo(&photo->Node()), {-400, 65, 0}, -315);
}

void BossShowView::SetSkillDes() const {
  if (boss_->StorySkillList.Empty()) return;
  const auto entries = StringUtil::SplitToList1(boss_->StorySkillList);
  for (std::size_t i = 0; i < std::min(entries.size(), skills.size()); ++i) {
    const auto row = G::Find<NewSkillPo>(text::Int(entries.at(i).at(0)));
    const Skill& skill = skills.at(i);
    ShowPart(skill.icon, true);
    ShowSprite(skill.icon, NewClanType::getClanSkillIconPath(boss_->StoryClan), row->icon.Text());
    skill.name->SetText(row->name());
    skill.des->SetText(BossShowText(entries.at(i).at(1)));
  }
}

void BossShowView::SlideIn(const Ref<SceneNode>& node, Vector3 from, float toX) {
  node->Transform().SetLocalPosition(from);
  engine::Tween::MoveLocal(node, engine::Axis::X, toX, 0.5f);
}

// A story that holds the camera closes it at its own end.
void BossShowView::CloseBossShow() {
  if (!StoryMgr::isPlayingCG) NoteSender::SendNotification(NotificationConstant::CLOSE_BOSS_SHOW_VIEW);
}

BossShowMediator::BossShowMediator() : WindowMediator("BossShowMediator") {
  On(NotificationConstant::SHOW_BOSS_SHOW_VIEW, &BossShowMediator::Show);
  On(NotificationConstant::CLOSE_BOSS_SHOW_VIEW, &BossShowMediator::Close);
}

void BossShowMediator::Show() {
  view.Open({.path = BossShowView::kTemplate, .layer = CanvasLayerOption::Overlay, .animation = true},
            [](BossShowView& v, bool) { v.DoUIAnimation(); });
}

}  // namespace G
