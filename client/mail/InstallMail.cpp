#include "client/mail/InstallMail.h"

#include "client/mail/MailRequests.h"
#include "client/mail/StorageManager.h"
#include "client/player/PlayerHooks.h"

void InstallMail() {
    PlayerHooks::Get().getLastStorage = WWWGetLastStorage::AddReq;
    PlayerHooks::Get().forget.push_back([] { StorageManager::Instance().ClearStorage(); });
}
