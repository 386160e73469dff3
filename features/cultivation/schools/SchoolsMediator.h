#pragma once

#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"
#include "ui/tabs/TabFrameView.h"

namespace G {

class DynamicInfinityListRenderer;
struct LifeSkillsPo;
struct SchoolSkillPo;

// A skill of any kind, with what can be done with it.
struct SchoolsEntry {
  std::string name, level, description;
  std::function<void()> learn, make, reset;  // each may be none
};

struct SchoolsItem : DynamicInfinityItem {
  Ref<Text> txtName, txtLevel, txtDescription;
  Ref<Button> btnLearn, btnMake, btnReset;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

struct SchoolsView : TabFrameView {
  static constexpr char kTemplate[] = "Template/Schools/SchoolsView";
  enum Tab { School, Training, Life };

  std::vector<Ref<Text>> facts;
  Ref<DynamicInfinityListRenderer> list;
  Ref<Text> txtEmpty;
  Ref<Button> btnSwitch, btnExchange;

  void Fields(Binder& b) override;
};

// The window of the skills that aren't on the skill bar: those of the school, of training and of life.
class SchoolsMediator : public WindowMediator<SchoolsView> {
 public:
  SchoolsMediator();

 private:
  using Tab = SchoolsView::Tab;
  using Entries = std::vector<Ptr<SchoolsEntry>>;

  void Show(const List<int>& place);  // none, or a list that begins with the page of an older window
  void ShowLife() { Open(Tab::Life); }
  void Open(Tab tab);
  static bool IsTrained();
  void Bind();
  void Close() { view.Close(); }
  void Refresh();
  void Fill(const std::vector<std::string>& facts, const Entries& entries, int emptyText);
  void ShowSchool();
  static Ptr<SchoolsEntry> SchoolSkill(Row<SchoolSkillPo> skill);
  void ShowTraining();
  void ShowLifeSkills();
  static Ptr<SchoolsEntry> LifeSkill(Row<LifeSkillsPo> product);
  static int OtherSchool();
  static void AskToSwitch();

  Tab tab_ = Tab::School;
};

}  // namespace G
