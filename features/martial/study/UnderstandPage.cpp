#include "features/martial/study/UnderstandPage.h"

#include "hud/unlock/ElfProxy.h"
#include "ui/Widgets.h"

namespace G {

void UnderstandPage::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(goGoto, "Goto");
  b.Part(btnGoto, "Goto/btnGoto");
  b.Part(txtGoto, "Goto/txtGoto");
  b.Part(effectRoot, "effectRoot");
}

void UnderstandPage::Enabled() { effectRoot->SetActive(false); }

void UnderstandPage::Bind(Window_ID assembly) {
  Section().Bind(effectRoot);
  Click(btnGoto, [assembly] { ElfProxy::OpenUIByID(assembly); });
}

void UnderstandPage::ShowArt(const PlacedArt& placed) {
  const bool starred = placed.art && placed.art->UnderstandLv > 0;
  Section().Node().SetActive(starred);
  Section().Show(starred ? placed : PlacedArt{});
  goGoto->SetActive(!starred);
  if (!starred) Localize(txtGoto, placed.art ? 19910131 : 19910118);
}

}  // namespace G
