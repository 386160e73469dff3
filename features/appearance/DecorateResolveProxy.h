#pragma once

#include "framework/GameFacade.h"

namespace msg {
struct S2CDisperseDeco;
}

namespace G {

struct DecoPo;
struct ItemVO;

// Breaks the items of decorations down into essence.
class DecorateResolveProxy : public GameProxy {
 public:
  void Init() override;

  static std::vector<Ptr<ItemVO>> ListItemVO();  // in the bag: frames, then bubbles
  static Row<DecoPo> GetDecoPoByItemId(int itemId);
  static void ReqC2SDisperseDeco(int decoId, int count);

 private:
  void OnDispersed(const msg::S2CDisperseDeco&);
};

}  // namespace G
