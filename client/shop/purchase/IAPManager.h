#pragma once

#include <string>
#include <vector>

#include "engine/objects/SingleComponent.h"
#include "protocol/requests/IAPData.h"
#include "tables/reading/Row.h"

struct BuyItemAck;
struct BuyItemReq;
struct DesignShopData;
struct DesignShopIAPData;

// Stands between the shop and the phone's store. What the player has paid stays pending there until the server has
// granted it; so a purchase that was cut short comes back by itself, and is then sent as a restore.
class IAPManager : public Persistent<IAPManager> {
public:
    enum class eErrorPopup { illegal, Failed, RequiredUpdate };
    using IAPDelegate = Callback<void(bool isResult, const IAPData& iapData)>;

    void Init();  // at every login

    static Row<DesignShopIAPData> GetIAP(const DesignShopData& product);
    static bool IsOffered(const DesignShopData& product);
    static std::string GetCurrentPrice(const DesignShopData& product);  // as the store writes it, or that it has none

    void BuyProduct(const DesignShopData& product, IAPDelegate callback);
    void ConsumeProduct(const BuyItemReq& req, const BuyItemAck& ack, const DesignShopData& product);

    // What a bridge to a store reports. Where the proof names no product, the bridge does.
    void ResultInit(bool isResult, std::string_view msg);
    void ResultBuyProduct(bool isResult, const IAPData& iapData, std::string_view productId = {});
    void OnError(eErrorPopup error, std::string_view msg);

    void Update() override { SendRestores(); }

    // From the login; never for the log.
    std::string _aosPublicKey, _aosPayLoad, _oneStorePublicKey, _oneStorePayload;

private:
    void SendRestores();

    bool _init = false;
    IAPDelegate _buyBtnCallBack;
    std::string _buyProductId;       // that the callback waits for
    std::vector<IAPData> _restores;  // that wait for the main scene
};
