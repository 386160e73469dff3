/*
 * Shows a random event as a question with two answers, then its outcome in the same window. A
 * notification leads to Show, which opens the window at once or queues the event; a click on an
 * answer goes out through ItemProxy, and the refresh notification brings the result back to
 * RefreshReward, which lets the view swap the question for the outcome. The mediator's id names
 * the event on display and is shared by the texts and the clicks.
 */
#include "world/scene/RondomBoxMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/RandomEvantPo.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"
#include "ui/helpers/AtWindow.h"
#include "util/Text.h"
#include "world/OwnNotes.h"

namespace G {

void RandomBoxUI::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btn_closeBtn, "Close");
  b.Part(gb_panel, "Question");
  b.Part(txt_panel_prompt, "Question/Prompt");
  b.Part(btn_oneBtn, "Question/One");
  b.Part(txt_ontBtn, "Question/One/Text");
  b.Part(btn_twoBtn, "Question/Two");
  b.Part(txt_twoBtn, "Question/Two/Text");
  b.Part(gb_reward, "Outcome");
  b.Part(btn_okBtn, "Outcome/Ok");
  b.Part(gb_have, "Outcome/Rewards");
  b.Part(txt_reward_prompt, "Outcome/Rewards/Prompt");
  b.Parts(itemCellViewList, "Outcome/Rewards/Item{0}", 1, kSlots);
  b.Part(gb_noHave, "Outcome/Nothing");
  b.Part(txt_notHaveReward_prompt, "Outcome/Nothing/Prompt");
}

void RandomBoxUI::ShowOutcome(const Str& notice, Cell rewards) {
  // Both prompts get the notice, as only one of the two outcome panels will be visible.
  txt_reward_prompt->SetText(notice.Text());
  txt_notHaveReward_prompt->SetText(notice.Text());
  gb_reward->SetActive(true);
  gb_panel->SetActive(false);
  if (!rewards.Empty()) FillSlots(rewards);
  gb_have->SetActive(!rewards.Empty());
  gb_noHave->SetActive(rewards.Empty());
}

void RandomBoxUI::FillSlots(Cell rewards) {
  // By the number of rewards.
  static constexpr std::array<Vector3, kSlots> kLayouts[] = {
      {{{0, 40}}},
      {{{-50, 40}, {50, 40}}},
      {{{-100, 40}, {0, 40}, {100, 40}}},
      {{{-50, 80}, {50, 80}, {-50, -20}, {50, -20}}},
      {{{-50, 82}, {50, 82}, {-100, 15}, {0, 15}, {100, 15}}},
  };
  const auto entries = StringUtil::SplitToList1(rewards);
  // There are layouts for one to five rewards; with more, the slots are left as they are.
  if (entries.size() > std::size(kLayouts)) return;
  for (std::size_t i = 0; i < itemCellViewList.size(); ++i) {
    ItemCell& slot = *itemCellViewList.at(i);
    if (i >= entries.size()) {
      slot.Node().SetActive(false);
      continue;
    }
    const auto& entry = entries.at(i);
    // An entry must be exactly an item id and a count, both numbers; others are passed over.
    if (entry.size() != 2) continue;
    const auto itemId = text::TryInt(entry.front()), count = text::TryInt(entry.back());
    if (!itemId || !count) continue;
    slot.Node().SetActive(true);
    // Row n - 1 holds the places for n rewards: with three, the second slot goes to {0, 40}. The
    // size is at least 1 here, since i is below it.
    slot.Node().Transform().SetLocalPosition(kLayouts[entries.size() - 1].at(i));
    slot.UpdateItemCell2(*itemId, *count);
  }
}

RondomBoxMediator::RondomBoxMediator() : WindowMediator("RondomBoxMediator") {
  On(NotificationConstant::RANDOM_BOX_SHOW_UI, &RondomBoxMediator::Show);
  On(NotificationConstant::RANDOM_BOX_CLOSE_UI, &RondomBoxMediator::Close);
  // RefreshReward uses the view without testing it, so it must be heard only while the window is
  // live.
  On(NotificationConstant::RANDOM_BOX_REFRESH_REWARD, &RondomBoxMediator::RefreshReward, When::Live);
}

// One after another, as each wants to be answered and its rewards read.
void RondomBoxMediator::Show(int eventId) {
  // A window that is still loading counts as well; otherwise a second event would overwrite the id
  // of the first.
  const bool isAsking = view || UIManager::IsLoadingUI(RandomBoxUI::kTemplate);
  isAsking ? OnceAtNoWindow([=, this] { Open(eventId); }) : Open(eventId);
}

void RondomBoxMediator::Open(int eventId) {
  // Set before opening, because the callback below and the answer buttons read it later.
  id = eventId;
  view.Open({.path = RandomBoxUI::kTemplate, .history = true}, [this](RandomBoxUI& v, bool fresh) {
    // Handlers are attached once for each new view; a reused one has them already.
    if (fresh) Bind();
    // A reused window may still show the last outcome, so it is turned back to the question.
    v.gb_reward->SetActive(false);
    v.gb_panel->SetActive(true);
    const auto event = Find<RandomEvantPo>(id);
    if (!event) return;
    v.txt_panel_prompt->SetText(event->question().Text());
    v.txt_ontBtn->SetText(event->answer1().Text());
    v.txt_twoBtn->SetText(event->answer2().Text());
  });
}

void RondomBoxMediator::Bind() {
  Click(view->btn_closeBtn, [this] { Close(); });
  Click(view->btn_okBtn, [this] { Close(); });
  Click(view->btn_oneBtn, [this] { ItemProxy::RandomMosterAward(id, 1); });
  Click(view->btn_twoBtn, [this] { ItemProxy::RandomMosterAward(id, 2); });
}

void RondomBoxMediator::RefreshReward(const std::string& reward) {
  const auto parts = StringUtil::SplitOften1(reward);
  // The message must split into an event id and the answer given; otherwise the row stays empty
  // and nothing changes. Parts 12 and 1 show the first outcome of event 12, and an answer other
  // than 1 shows the second.
  const auto event = parts.size() == 2 ? Find<RandomEvantPo>(text::Int(parts.front())) : Row<RandomEvantPo>();
  if (!event) return;
  if (text::Int(parts.back()) == 1) return view->ShowOutcome(event->notify1(), event->taskAward1);
  view->ShowOutcome(event->notify2(), event->taskAward2);
}

}  // namespace G
