#pragma once

#include "engine/widgets/Image.h"
#include "framework/GameFacade.h"
#include "util/Cell.h"

namespace msg {
struct DecoMsg;
struct S2CDecoMsgUpdate;
struct S2CDecoMsgs;
struct S2CFindRoleData;
struct S2CUpLevel;
}  // namespace msg

namespace G {

class ExtendImage;
struct DecoLvPo;

// Whose portrait a head icon shows.
struct HeadIconVO {
  std::int64_t RoleId = 0;
  std::string HeadIconUrl;
  int RoleLevel = 0, RoleClan = 0;
};

// The player's photo frames and chat bubbles and the level of that collection. Also draws them for all the client.
class DecorateOverProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kNotOwned = -1;  // in place of a grade

  static DecorateOverProxy& Instance() { return Module<DecorateOverProxy>(); }
  void Init() override;
  void Reset() override { waiting_.clear(); }  // the rest stays until the next full list

  int CurDecoLevel = 0;
  int CurDecoIngPhotoId = 0, CurDecoIngPopId = 0;  // worn; 0 for none

  int GetDecoStarLevel(int decoId) const;
  static int GetAllPower();  // of the decorations alone

  // The level. Its rows are none beyond the table.
  int CurId() const { return CurDecoLevel + 1; }
  Row<DecoLvPo> CurOverItem() const;
  Row<DecoLvPo> NextOverItem() const;
  bool IsCanUp(bool isTip) const;
  static void ReqC2SUpLevel();
  static bool IsOpen();
  bool IsRedPoint() const { return IsOpen() && IsCanUp(false); }

  // Drawing. An id without a row leaves the image as it is.
  static int GetDecoType(int decoId);  // 0 without a row
  static std::pair<Cell, Cell> GetDecoAtlasAndIcon(int decoId);
  static void SetDecoIcon(const Ref<ExtendImage>& image, int decoId, bool isSetNativeSize,
                          Image::Type type = Image::Type::Simple);
  static void SetDecoPhotoIconMySelf(const Ref<ExtendImage>& image, bool isSetNativeSize, Image::Type type);
  static void SetDecoPopIconMySelf(const Ref<ExtendImage>& image, bool isSetNativeSize, Image::Type type);
  // When the server answers. Either image may be none; each waits only for the role that it was last given.
  static void SetDecoIconByRoleId(std::int64_t roleId, const Ref<ExtendImage>& photo, const Ref<ExtendImage>& pop);
  static void ReqC2SFindRoleData(std::int64_t roleId);

 private:
  struct RoleForSetPhotoAndPopStruct {
    Ref<ExtendImage> EImgPhoto, EImgPop;
  };

  void RecvS2CDecoMsgs(const msg::S2CDecoMsgs& all);
  void RecvS2CDecoMsgUpdate(const msg::S2CDecoMsgUpdate& update);
  void RecvS2CUpLevel(const msg::S2CUpLevel& risen);
  void RecvS2CFindRoleData(const msg::S2CFindRoleData& role);
  void UpdateDecoMsg(const msg::DecoMsg& deco);
  static void UpdateChildView(int type);

  std::map<int, int> grades_;                                    // of the owned decorations
  std::map<std::int64_t, RoleForSetPhotoAndPopStruct> waiting_;  // by role
};

}  // namespace G
