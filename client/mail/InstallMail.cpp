#include "client/mail/InstallMail.h"

void InstallMail() {}
