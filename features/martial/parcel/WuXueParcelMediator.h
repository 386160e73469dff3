#pragma once

#include "config/define/CommonEnum.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/parcel/WuXueParcelView.h"
#include "ui/Window.h"

namespace G {

// The page that lists the books of one kind, and picks those to be resolved or restored.
class WuXueParcelMediator : public WindowMediator<WuXueParcelView> {
 public:
  WuXueParcelMediator();

 private:
  using Tab = WuXueParcelView::Tab;
  using Entry = Ptr<WuXueParcelIcon>;
  struct Kind {
    CommonEnum::PropSubType subType;
    int capacityParam;
    std::string_view name;
  };

  void Show(const WuXueParcelPage& shown);
  void Bind();
  void BagChanged();
  void Forget();
  const Kind& ShownKind() const;
  void BuildEntries();
  void OpenTab(Tab tab);
  bool IsListed(const Entry& entry) const;
  void ShowEntries();
  void Tap(const Entry& entry);
  void ShowSelection();
  std::vector<Ptr<WuXueVo>> MarkedBooks() const;
  void AskToResolve() const;
  void AskToRestore() const;

  WuXueParcelKind wuXueType = WuXueParcelKind::Inner;
  Tab selectTab = Tab::Bag;
  std::vector<Entry> wuXueParcelIcons;
  std::array<Ptr<WuXueVo>, Tab::kTabs> selected_;  // of each tab; for resolving, the last one tapped
};

}  // namespace G
