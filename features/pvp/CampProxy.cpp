/*
 * Gives access to the camp data, requests the counts, and tells whether the grade can rise.
 */
#include "features/pvp/CampProxy.h"

#include "config/StaticGroup.h"
#include "config/records/PvpGradePo.h"
#include "features/pvp/OwnNotes.h"
#include "framework/Facade.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"

namespace G {

Ref<CampProxy> CampProxy::Instance() { return Facade::Proxy<CampProxy>(); }

void CampProxy::RequestCounts() { Request(ProtocolIn::CMD_CAMP_GETCOUNT); }

bool CampProxy::canGradePointExp() const {
  constexpr int kTopGrade = 109;
  // No grade yet, or the top one, can't go further.
  if (m_campVO.m_grade < 1 || m_campVO.m_grade == kTopGrade) return false;
  const auto grade = Find<PvpGradePo>(m_campVO.m_grade);
  // Points equal to the need are enough.
  return grade && m_campVO.m_exp >= grade->needGradePoint;
}

void CampProxy::UpdateCampPvpScore(const List<int>& values) {
  // Stored first, so that listeners find the same scores here.
  PvpScores = values;
  SendNotification(NotificationConstant::UPDATE_CAMPPVPSCORE, values);
}

}  // namespace G
