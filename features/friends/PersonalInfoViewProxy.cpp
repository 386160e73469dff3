/*
 * Hands the player's own card record to the view and sends edits to the server, with a table of
 * cities by province that is built on first use and dropped by Reset.
 */
#include "features/friends/PersonalInfoViewProxy.h"

#include "config/StaticGroup.h"
#include "config/records/CitysPo.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/CircleProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"

namespace G {

void PersonalInfoViewProxy::Reset() {
  m_cityDic = {};
  CircleProxy::Instance()->personalInfoVo = New<PersonalInfoVO>();
}

// The record may be empty until the server has told it. It keeps what the player saves meanwhile.
void PersonalInfoViewProxy::SendToLoadPerInfo() {
  SendNotification(NotificationConstant::SHOW_PERINFO_VIEW, CircleProxy::Instance()->personalInfoVo);
  CreateMapping();
}

void PersonalInfoViewProxy::CreateMapping() {
  // A filled table is kept as it is, so config rows are read once between resets.
  if (!m_cityDic.empty()) return;
  for (const auto& row : All<CitysPo>()) {
    const std::string province = row->province().Text();
    // The province needs its empty list before At can append to it; cities keep row order.
    if (!m_cityDic.Find(province)) m_cityDic.Add(province, {});
    m_cityDic.At(province).push_back(row->city().Text());
  }
}

void PersonalInfoViewProxy::SendToUpdatePerInfo(const std::string& info, const std::string& thanks) {
  Request(ProtocolIn::CMD_FRIEND_ZONE_CHANGE_INFO, info, thanks);
}

}  // namespace G
