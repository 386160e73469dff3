/*
 * Fills the pages for the chosen companion: level, points, training, rebirth, devouring, washing
 * and skills. Created binds a page's buttons, and Show redraws the page from the record it is
 * given. The button handlers check what they can, then send a request through TorvinProxy; its
 * outcome appears with a later Show. Some pages keep choices that are not sent yet, in wanted_,
 * prey_ and kept_, and their Show drops what no longer fits. Callbacks that run later carry ids
 * and look the companion up again, since its record may have been replaced.
 */
#include "features/companions/window/TorvinPages.h"

#include <numeric>

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/define/SystemParamType.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/HeroPo.h"
#include "config/records/HeroSkillPo.h"
#include "config/records/HeroTrainPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/widgets/Toggle.h"
#include "features/companions/TorvinGrowth.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/widgets/AttributeRows.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/helpers/Grey.h"
#include "ui/input/PressEventTriggers.h"
#include "ui/widgets/ChoiceRow.h"
#include "ui/widgets/OpenSources.h"
#include "ui/widgets/StepRow.h"
#include "util/Lists.h"
#include "util/RateGate.h"
#include "util/Text.h"

namespace G {

// The tip for something that is lacking, shared by the training and rebirth pages.
static constexpr int kTorvinLacking = 22500088;

// The player's own name for the companion goes first, and the template's name stands in while
// there is none. Without a template the own name is returned, even if it is empty.
std::string TorvinName(const TorvinVO& hero) {
  const auto po = hero.Po();
  return po && hero.name.empty() ? po->name().Text() : hero.name;
}

// The name in the colour of the template's quality. It contains colour markup where there is a
// template, so the rename box is filled from TorvinName instead.
std::string TorvinTitle(const TorvinVO& hero) {
  const auto po = hero.Po();
  return po ? ColorUtil::GetColorStringByQuality(TorvinName(hero), po->quality) : hero.name;
}

void TorvinGainRow::Fields(Binder& b) {
  b.Part(name, "Name");
  b.Part(value, "Value");
  b.Part(gain, "Gain");
  // The effect and the minus button are optional because the training page uses the same row
  // without them. The points page uses both and needs them in its template.
  b.PartIfAny(effect, "Effect");
  b.Part(btnAdd, "Add");
  b.PartIfAny(btnSub, "Sub");
}

// The companion is looked up at the click and not when the button is bound, so one binding serves
// whoever is chosen later. The reference given to act is meant for the call itself; anything that
// runs later should capture the id.
void TorvinPage::OnHero(const Ref<Button>& button, const std::function<void(const TorvinVO&)>& act) {
  Click(button, [act] {
    if (const auto hero = TorvinProxy::Instance()->curTorvinVO) act(*hero);
  });
}

void TorvinLevelPage::Fields(Binder& b) {
  b.Part(txtLevel, "Level");
  b.Part(txtExp, "Exp");
  b.Part(attributes, "Scroll View/Viewport/Content");
  b.Part(attribute, "Attribute");
  b.Part(hint, "ItemCaption");
  b.Part(items, "Items");
  b.Part(btnOne, "BtnOne");
  b.Part(btnHighest, "BtnHighest");
}

void TorvinLevelPage::Created() {
  OnHero(btnOne, [](const TorvinVO& hero) {
    if (TorvinProxy::checkNumAndLevel(hero)) TorvinProxy::RequestHeroUpLvOne(hero.id);
  });
  OnHero(btnHighest, [](const TorvinVO& hero) {
    if (TorvinProxy::checkNumAndLevel(hero)) TorvinProxy::RequestHeroUpLvHighest(hero.id);
  });
}

void TorvinLevelPage::Show(const TorvinVO& hero) {
  const auto level = Find<NewLvConfigPo>(hero.lv);
  txtLevel->SetText(std::to_string(hero.lv));
  // Without a level record, or with no experience needed for the level, only the bare amount is
  // shown, as there is nothing to set it against.
  txtExp->SetText(level && level->heroExp > 0 ? Format("{0}/{1}", hero.exp, level->heroExp) : std::to_string(hero.exp));
  const bool full = TorvinGrowth::IsLevelFull(hero);
  if (full) txtExp->SetText("已满级");
  ShowPart(hint, !full);
  for (const auto& button : {btnOne, btnHighest}) SetGrey(button, full);
  List<Ptr<IdNumberVo>> known(std::vector<Ptr<IdNumberVo>>{});
  for (const auto& [id, value] : hero.real) {
    // Ids 1 to 5 are the attributes that points are given to, so 5 is skipped here and 6 is the
    // first that can appear.
    const bool isGiven = id <= std::ssize(hero.points);  // on the points' own page
    if (value != 0 && !isGiven) known->push_back(New<IdNumberVo>(id, value));
  }
  FillAttributeRows(attributes, attribute, known, "TextName");

  // The parameter is a list of item ids separated by '|', and each id gets one cell.
  const auto ids = text::Ints(Param(SystemParamType::Hero_Exp_Item), '|');
  FillItemCells(items, static_cast<int>(ids.size()), [&](ItemCell& cell, int i) {
    const int item = ids.at(i), held = ItemProxy::Instance()->GetParcelItemNumByID(item);
    cell.UpdateItemCell2(item, held);
    cell.setCount(held);
    cell.onClickAction = [item](const Any&) {
      // Counted again at the click, because the number captured when the cell was filled may be
      // out of date by then.
      if (ItemProxy::Instance()->GetParcelItemNumByID(item) == 0) return OpenSources(item);
      const auto chosen = TorvinProxy::Instance()->curTorvinVO;
      if (chosen && TorvinProxy::checkNumAndLevel(*chosen)) TorvinProxy::RequestHeroUpLvUseItem(chosen->id, item);
    };
  });
}

void TorvinPointsPage::Fields(Binder& b) {
  b.Part(txtLeft, "Left");
  b.Part(txtPlan, "Plan");
  b.EachChild(rows, "Rows", std::tuple_size_v<TorvinVO::Points>);
  b.Part(btnConfirm, "BtnConfirm");
  b.Part(btnReset, "BtnReset");
  b.Part(btnPlan, "BtnPlan");
}

void TorvinPointsPage::Created() {
  constexpr float kPatience = 0.4f;
  constexpr int kFramesEach = 4;
  for (std::size_t i = 0; i < rows.size(); ++i) {
    // Each row gets the same pair of bindings, with +1 for the plus button and -1 for the minus
    // button, for a click as well as for a long press.
    for (const auto& [button, by] : {std::pair(rows.at(i)->btnAdd, 1), {rows.at(i)->btnSub, -1}}) {
      Click(button, [this, i, by] { Shift(i, by); });
      const auto held = button->Node().GetOrAdd<LongPressEventTrigger>();
      held->setDuration(kPatience);
      held->onLongPress.Add([this, i, by] {
        // Slows the repetition during a long press; a step at each call would overshoot the wanted
        // number.
        if (EveryNth(kFramesEach)) Shift(i, by);
      });
    }
  }
  OnHero(btnConfirm, [this](const TorvinVO& hero) {
    if (Wanted() == 0) return Tip(70002411);
    // Shift allows as many points as a plan needs, even if fewer are free, so the number has to be
    // checked here before the points are really spent.
    if (Wanted() > hero.point) return Tip(70002459);
    // The choice is forgotten only if the request reports success; otherwise it stays on the page
    // for another try.
    if (TorvinProxy::Instance()->RequestHeroConfirmAddPoint(hero.id, wanted_)) wanted_ = {};
  });
  OnHero(btnPlan, [this](const TorvinVO& hero) {
    // Confirming a plan with nothing chosen ends the present one, by sending zeros. Without a
    // present plan this is refused like any other number that differs from kEachLevel.
    const bool ends = Wanted() == 0 && !PlanOf(hero).empty();
    if (!ends && Wanted() != kEachLevel) return Tip(70002460, kEachLevel);
    TorvinProxy::Instance()->RequestHeroAddPointWay(hero.id, wanted_);
  });
  OnHero(btnReset, [](const TorvinVO& hero) {
    // With no points given out there is nothing to take back, so the question isn't even asked.
    if (std::reduce(hero.points.begin(), hero.points.end()) == 0) return Tip(70002461);
    Confirm(Localized(70002412), Localized(hero.resetTimes > 0 ? 70002413 : 70002462, TorvinTitle(hero)),
            [id = hero.id] { TorvinProxy::Instance()->RequestHeroResetAddPoint(id); });
  });
}

int TorvinPointsPage::Wanted() const { return std::reduce(wanted_.begin(), wanted_.end()); }

// A plan takes the points of one level, whatever is free.
int TorvinPointsPage::Most(const TorvinVO& hero) { return std::max(hero.point, kEachLevel); }

// One step for one attribute. The sum may not exceed Most, and no single attribute may fall below
// 0: if Most is 12 and 12 are chosen, another plus does nothing. Show then redraws the page
// locally, as nothing has been sent yet.
void TorvinPointsPage::Shift(std::size_t attribute, int by) {
  const auto hero = TorvinProxy::Instance()->curTorvinVO;
  if (!hero || Wanted() + by > Most(*hero) || wanted_.at(attribute) + by < 0) return;
  wanted_.at(attribute) += by;
  Show(*hero);
}

// Turns "2|0|1|0|2" into +2 for attribute 1, +1 for attribute 3 and +2 for attribute 5. The
// counter also advances over zeros, since the position tells the attribute. A plan of zeros gives
// an empty text, which the callers take as no plan.
std::string TorvinPointsPage::PlanOf(const TorvinVO& hero) {
  std::string plan;
  for (int attribute = 0; const int points : text::Ints(hero.addPointway, '|', text::Bad::Skip)) {
    ++attribute;
    if (points > 0) plan += Format("{0}+{1} ", RoleAttributeType::GetRoleAttributeNameByTypeId(attribute), points);
  }
  return plan;
}

std::string TorvinPointsPage::EffectOf(const TorvinVO& hero, int attribute) {
  std::string effect;
  for (const auto& [id, rate] : TorvinFormulas::RatesOfPoint(hero, attribute)) {
    // Worked out for 1000 points and divided afterwards, because the result is a whole number and
    // a single point would lose its fraction: 1500 for a thousand is shown as 1.5 for one.
    const int ofThousand =
        TorvinFormulas::GetAttribute2Value(1000, rate, hero.growth, TorvinFormulas::getZZById(id, hero));
    effect += Format("每点{0}+{1:0.#} ", RoleAttributeType::GetRoleAttributeNameByTypeId(id),
                     static_cast<float>(ofThousand) / 1000);
  }
  return effect;
}

void TorvinPointsPage::Show(const TorvinVO& hero) {
  // Choices belong to one companion, so they are dropped when another is shown. They are also
  // dropped if they exceed the limit, which can shrink once points have been spent.
  if (std::exchange(of_, hero.id) != hero.id || Wanted() > Most(hero)) wanted_ = {};
  // A plan may choose more than is free: with 2 free points and 3 chosen, this shows 0 and not -1.
  txtLeft->SetText(std::to_string(std::max(hero.point - Wanted(), 0)));
  const std::string plan = PlanOf(hero);
  txtPlan->SetText(plan.empty() ? Localized(70002414) : plan);
  for (std::size_t i = 0; i < rows.size(); ++i) {
    const auto& row = rows.at(i);
    const int attribute = static_cast<int>(i) + 1;
    row->name->SetText(RoleAttributeType::GetRoleAttributeNameByTypeId(attribute));
    row->effect->SetText(EffectOf(hero, attribute));
    row->value->SetText(std::to_string(hero.points.at(i)));
    row->gain->SetText(wanted_.at(i) > 0 ? Format("+{0}", wanted_.at(i)) : "");
  }
}

// The order has to match the Aptitude enum, because the same index reads apCur and apMax. The
// washing page takes its labels from here too.
const std::array<const char*, 6> TorvinTrainPage::kAptitudes{"攻击资质", "防御资质", "爆发资质",
                                                             "体力资质", "精准资质", "坚韧资质"};

void TorvinTrainPage::Fields(Binder& b) {
  b.Part(txtBreak, "Break");
  b.EachChild(rows, "Rows", kAptitudes.size());
  b.Part(cost, "Cost");
  b.Part(highest, "Highest");
  b.Part(btnTrain, "BtnTrain");
  b.Part(txtTrain, "BtnTrain/Text");
}

void TorvinTrainPage::Created() {
  for (int i = 0; i < std::ssize(rows); ++i) {
    // The server's kinds of aptitude count from 1, the rows from 0.
    OnHero(rows.at(i)->btnAdd, [kind = i + 1](const TorvinVO& hero) {
      // Takes the first matching pill that the player carries; the count is read at the click, so
      // a pill used up in the meantime isn't offered.
      const auto pill = FirstWhere(All<NewItemPo>(), [](auto item) {
        return item->type == CommonEnum::ItemType::Prop && item->subType == CommonEnum::PropSubType::Petqualification &&
               ItemProxy::Instance()->GetParcelItemNumByID(item->id) > 0;
      });
      if (!pill) return Tip(kTorvinLacking);
      TorvinProxy::Instance()->RequestHeroAddZiZhi(hero.id, kind, pill->id);
    });
  }
  OnHero(btnTrain, [](const TorvinVO& hero) {
    constexpr int kOnce = 1;
    // Covers both uses of the button. Only after it has passed does canBreach decide between a
    // breakthrough and ordinary fostering.
    if (!TorvinGrowth::getHeroCanCulture(hero)) return Tip(kTorvinLacking);
    if (TorvinGrowth::canBreach(hero)) return TorvinProxy::RequestTorvinBreaktrough(hero.id);
    TorvinProxy::RequestTorvinFoster(hero.id, kOnce);
  });
}

void TorvinTrainPage::Show(const TorvinVO& hero) {
  // Zeros throughout mean that there are no values from before a fostering. Without this test the
  // whole aptitude would appear as a gain. Otherwise 620 after 600 gives "+20", and 590 gives
  // "-10", whose sign comes with the number.
  const bool fostered = hero.apCurTemp != TorvinVO::Aptitudes{};
  for (std::size_t i = 0; i < rows.size(); ++i) {
    const int now = hero.apCur.at(i), gained = fostered ? now - hero.apCurTemp.at(i) : 0;
    rows.at(i)->name->SetText(kAptitudes.at(i));
    rows.at(i)->value->SetText(Format("{0}/{1}", now, hero.apMax.at(i)));
    rows.at(i)->gain->SetText(gained == 0 ? "" : Format(gained > 0 ? "+{0}" : "{0}", gained));
  }
  const bool full = hero.apCur == hero.apMax, breach = TorvinGrowth::canBreach(hero);
  txtBreak->SetText(std::to_string(hero.breaktrough));
  txtTrain->SetText(breach ? "突破" : "培养");
  // At full aptitudes a breakthrough may still be possible. Only without one does the notice
  // replace the button and the cost.
  highest->SetActive(full && !breach);
  ShowPart(btnTrain, !full || breach);
  ShowPart(cost, !full || breach);
  // The cost shown follows the same choice as the button: fostering has its list, a breakthrough
  // has one item, or no cell if there is no next step.
  if (!breach) return FillCostCells(cost, TorvinGrowth::FosterCost(hero));
  const auto next = TorvinGrowth::NextBreakthrough(hero);
  FillItemCells(cost, next ? 1 : 0,
                [&](ItemCell& cell, int) { cell.SetItemCell1(next->itemId, next->need, next->Held()); });
}

void TorvinRebirthPage::Fields(Binder& b) {
  b.Part(txtCount, "Count");
  b.Part(txtLevel, "Level");
  b.Part(txtReturns, "Returns");
  b.Part(cost, "Cost");
  b.Part(highest, "Highest");
  b.Part(btnRebirth, "BtnRebirth");
  b.Part(btnDecompose, "BtnDecompose");
  b.Part(btnRecycle, "BtnRecycle");
}

void TorvinRebirthPage::Created() {
  OnHero(btnRebirth, [](const TorvinVO& hero) {
    const auto next = TorvinGrowth::NextRebirth(hero);
    // The level is tested first to give the more precise tip; whatever else prevents the rebirth
    // is reported as lacking.
    if (next && hero.lv < next->level) return Tip(70002415, next->level);
    if (!TorvinGrowth::getHeroRebirth(hero)) return Tip(kTorvinLacking);
    TorvinProxy::RequestTorvinRebirth(hero.id);
  });
  // Both buttons give the companion away, so they share the refusal for a locked one and the
  // question before the request. The id is captured because the answer to the question comes
  // later.
  const auto ask = [](const Ref<Button>& button, int title, int question, void (*request)(std::int64_t id)) {
    OnHero(button, [=](const TorvinVO& hero) {
      if (hero.isLock) return Tip(22500099);
      Confirm(Localized(title), Localized(question, TorvinTitle(hero)), [=, id = hero.id] { request(id); });
    });
  };
  ask(btnDecompose, 70002416, 70002417, TorvinProxy::RequestTorvinDecompose);
  ask(btnRecycle, 70002418, 70002419, TorvinProxy::RequestHeroRecycleItem);
}

void TorvinRebirthPage::Show(const TorvinVO& hero) {
  const auto next = TorvinGrowth::NextRebirth(hero);
  txtCount->SetText(std::to_string(hero.rebirthCount));
  txtLevel->SetText(next ? Format("{0}/{1}", hero.lv, next->level) : std::to_string(hero.lv));
  ShowPart(highest, !next);
  // Two texts for the lack of a next step: one for a companion that has been reborn, one for a
  // companion that never was.
  Localize(highest, hero.rebirthCount > 0 ? 70002453 : 70002452);
  ShowPart(btnRebirth, bool(next));
  // A step that needs no item gets no cell. With a count of 0 the filler isn't run, so it can use
  // next without testing it.
  FillItemCells(cost, next && next->need > 0 ? 1 : 0,
                [&](ItemCell& cell, int) { cell.SetItemCell1(next->itemId, next->need, next->Held()); });
  Localize(txtReturns, 70002420, TorvinGrowth::GetTorvinDecomposeExp(hero), TorvinGrowth::GetTorvinReincarnation(hero),
           TorvinGrowth::GetTorvinBreak(hero), TorvinGrowth::GetTorvinTotalPhago(hero));
}

void TorvinDevourPage::Fields(Binder& b) {
  b.Part(txtLevel, "Level");
  b.Part(list, "Scroll View/Viewport/Content");
  b.Part(row, "Row");
  b.Part(none, "None");
  b.Part(btnDevour, "BtnDevour");
}

void TorvinDevourPage::Created() {
  OnHero(btnDevour, [this](const TorvinVO& hero) { prey_.empty() ? Tip(70002421) : Ask(hero); });
}

void TorvinDevourPage::Ask(const TorvinVO& hero) {
  int gain = 0;
  for (const auto& one : TorvinProxy::Instance()->torvinVOList) gain += prey_.contains(one->id) ? one->Po()->EatExp : 0;
  // The preview is worked out on a copy, so the record in the model stays as the server sent it
  // until the devouring has really happened.
  TorvinVO fed = hero;
  TorvinGrowth::Feed(fed, gain);
  Confirm(
      Localized(70002450), Localized(70002451, TorvinTitle(hero), prey_.size(), gain, Progress(fed)),
      [id = hero.id, prey = std::vector(prey_.begin(), prey_.end())] { TorvinProxy::RequestTorvinDevour(id, prey); });
}

// The test for the highest level comes first, since the table is then not read. Below it, devourLv
// is the index of the row: level 2 with 30 points and a row that asks for 100 gives 30/100.
std::string TorvinDevourPage::Progress(const TorvinVO& hero) {
  if (TorvinGrowth::IsDevourFull(hero)) return Format("{0}级 已满级", hero.devourLv);
  return Format("{0}级 {1}/{2}", hero.devourLv, hero.devourExp, All<HeroTrainPo>().at(hero.devourLv)->EatExp);
}

void TorvinDevourPage::Show(const TorvinVO& hero) {
  const bool full = TorvinGrowth::IsDevourFull(hero);  // what else it devoured would be lost
  const auto offered = full ? TorvinProxy::Heroes() : TorvinGrowth::getCanDevourTorvin(hero);
  // Drops ticked companions that are no longer on offer. They would have no row to untick them,
  // yet would still be sent.
  std::erase_if(prey_, [&](auto id) { return !FirstWhere(offered, [id](const auto& one) { return one->id == id; }); });
  txtLevel->SetText(Format("{0}  成长{1:0.00}", Progress(hero), static_cast<float>(hero.growth) / 1000));
  none->SetActive(offered.empty());
  ShowPart(btnDevour, !offered.empty());
  FillRows(list, row, static_cast<int>(offered.size()), [&](SceneNode& node, int i) {
    const TorvinVO& one = *offered.at(i);
    const auto line = node.Get<ChoiceRow>();
    line->ShowText(TorvinTitle(one), Format("战力 {0}", one.power));
    // Changes only prey_; nothing is sent before the button and the question. The casts to void
    // give both branches one type, as insert and erase return different ones.
    line->OfferPick(prey_.contains(one.id),
                    [this, id = one.id](bool on) { on ? void(prey_.insert(id)) : void(prey_.erase(id)); });
  });
}

void TorvinWashPage::Fields(Binder& b) {
  b.Part(rows, "Rows");
  b.Part(row, "Row");
  b.Part(cost, "Cost");
  b.Part(btnWash, "BtnWash");
  b.Part(btnSave, "BtnSave");
}

void TorvinWashPage::Created() {
  OnHero(btnWash, [](const TorvinVO& hero) {
    // Marked before the request goes out, so that saving is refused until the result is there.
    // Otherwise the player could save a wash other than the one expected.
    TorvinProxy::Instance()->washing.Begin();
    TorvinProxy::RequestHeroXiLian(hero.id);
  });
  OnHero(btnSave, [](const TorvinVO& hero) {
    const auto model = TorvinProxy::Instance();
    if (model->washing) return Tip(22500103);
    if (!model->torvinVOXiLianDic.contains(hero.id)) return;  // it is being asked for anew
    model->RequestHeroSaveXiLian(hero.id);
  });
}

void TorvinWashPage::Show(const TorvinVO& hero) {
  const auto& washes = TorvinProxy::Instance()->torvinVOXiLianDic;
  const auto washed = washes.find(hero.id);
  const bool any = washed != washes.end();
  const auto lineOf = [](const TorvinTalents& talents, int i) {
    return i == 0 ? Format("{0:0.00}", static_cast<float>(talents.growth) / 1000)
                  : Format("{0}/{1}", talents.apCur.at(i - 1), talents.apMax.at(i - 1));
  };
  // Row 0 is the growth and rows 1 to 6 are the aptitudes, which explains the i - 1 in the
  // helpers.
  FillRows(rows, RefTo(&row->Node()), std::ssize(TorvinTrainPage::kAptitudes) + 1, [&](SceneNode& node, int i) {
    Str next;
    if (any) {
      // An aptitude is judged by its present value and its limit together: 550/800 makes 1350 and
      // is red against 500/900, which makes 1400. An equal result keeps the normal colour.
      const auto worth = [i](const TorvinTalents& talents) {
        return i == 0 ? talents.growth : talents.apCur.at(i - 1) + talents.apMax.at(i - 1);
      };
      const std::string line = lineOf(washed->second, i);
      next = worth(washed->second) < worth(hero) ? ColorUtil::buildColor(line, ColorUtil::COLOR_UI_RED) : line;
    }
    node.Get<StepRow>()->Show(i == 0 ? "成长" : TorvinTrainPage::kAptitudes.at(i - 1), lineOf(hero, i), next);
  });
  const auto po = hero.Po();
  FillCostCells(cost,
                po && !po->washCost.Empty() ? StringUtil::BuildIdNumberVoList(po->washCost) : List<Ptr<IdNumberVo>>());
  // There is something to save only if a wash is known for this companion.
  ShowPart(btnSave, any);
}

void TorvinSkillPage::Fields(Binder& b) {
  b.Part(list, "Scroll View/Viewport/Content");
  b.Part(row, "Row");
  b.Part(books, "Books/Viewport/Content");
  b.Part(noBook, "NoBook");
}

std::string TorvinSkillPage::About(const HeroSkillPo& skill) { return Format(skill.descrip(), skill.descripParam); }

void TorvinSkillPage::Show(const TorvinVO& hero) {
  // The ticks are for one companion only. The next line also drops skills that it has lost, so
  // Learn doesn't send them as skills to be kept.
  if (std::exchange(of_, hero.id) != hero.id) kept_.clear();
  std::erase_if(kept_, [&](int id) { return !TorvinGrowth::getSkillisHave(hero, id); });
  const int active = static_cast<int>(hero.skillListZ.size());
  FillRows(list, row, active + static_cast<int>(hero.skillListB.size()), [&](SceneNode& node, int i) {
    // Active skills come first. With 2 active ones, row 2 is the first passive skill, at index 0
    // of skillListB.
    const bool passive = i >= active;
    const int id = passive ? hero.skillListB.at(i - active) : hero.skillListZ.at(i);
    const auto skill = Find<HeroSkillPo>(id);
    const auto line = node.Get<ChoiceRow>();
    line->ShowText(skill ? ColorUtil::GetColorStringByQuality(skill->name().Text(), skill->quality) : "",
                   Format("{0}  {1}", passive ? "被动" : "主动", skill ? About(*skill) : ""));
    // Only passive skills can be ticked to be kept.
    if (!passive) return;
    line->OfferPick(kept_.contains(id), [this, id](bool on) { on ? void(kept_.insert(id)) : void(kept_.erase(id)); });
  });

  // Offers the skills whose book the player carries and which this companion doesn't have yet.
  const auto learnable = Where(All<HeroSkillPo>(), [&](auto skill) {
    return skill->itemId > 0 && ItemProxy::Instance()->GetParcelItemNumByID(skill->itemId) > 0 &&
           !TorvinGrowth::getSkillisHave(hero, skill->id);
  });
  noBook->SetActive(learnable.empty());
  FillRows(books, row, static_cast<int>(learnable.size()), [&](SceneNode& node, int i) {
    const auto skill = learnable.at(i);
    const auto line = node.Get<ChoiceRow>();
    line->ShowText(ColorUtil::GetColorStringByQuality(skill->name().Text(), skill->quality), About(*skill));
    line->OfferAct("学习", [this, id = skill->id] { Learn(id); });
  });
}

void TorvinSkillPage::Learn(int skill) const {
  const auto hero = TorvinProxy::Instance()->curTorvinVO;
  if (!hero) return;
  // Tested before the question is put. The mark itself is set only in the answer below, so a
  // declined question doesn't block later tries.
  if (TorvinProxy::Instance()->learning) return Tip(22500103);
  if (!TorvinGrowth::getSkillCanUse(*hero, skill)) return Tip(70002422);
  Confirm(Localized(70002423), Localized(70002424, Find<HeroSkillPo>(skill)->name()),
          [skill, id = hero->id, kept = std::vector<int>(kept_.begin(), kept_.end())] {
            TorvinProxy::Instance()->learning.Begin();
            TorvinProxy::RequestTorvinLearnPassiveSkill(id, skill, kept);
          });
}

}  // namespace G
