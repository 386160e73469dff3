/*
 * Reads and writes float preferences under prefixed keys; an id without a default of its own
 * starts at 0.
 */
#include "gm/GMPlayerPrefProxy.h"

#include "engine/device/Preferences.h"

namespace G {

float GMPlayerPrefProxy::GetPlayerPref(int id) const {
  if (!Preferences::Has(KeyOf(id))) SetPlayerPref(id, defaultValueDic.contains(id) ? defaultValueDic.at(id) : 0);
  return Preferences::Float(KeyOf(id));
}

void GMPlayerPrefProxy::SetPlayerPref(int id, float value) { Preferences::SetFloat(KeyOf(id), value); }

}  // namespace G
