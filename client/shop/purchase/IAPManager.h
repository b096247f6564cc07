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

// Connects the shop with the phone's store. A payment stays pending in the store until the server has granted the
// goods. So the store reports an interrupted purchase again by itself, and it is then sent to the server as a restore.
class IAPManager : public Persistent<IAPManager> {
public:
    enum class eErrorPopup { illegal, Failed, RequiredUpdate };
    using IAPDelegate = Callback<void(bool isResult, const IAPData& iapData)>;

    void Init();  // call at every login

    static Row<DesignShopIAPData> GetIAP(const DesignShopData& product);
    static bool IsOffered(const DesignShopData& product);
    static std::string GetCurrentPrice(const DesignShopData& product);  // from the store, or "Not for sale"

    void BuyProduct(const DesignShopData& product, IAPDelegate callback);
    void ConsumeProduct(const BuyItemReq& req, const BuyItemAck& ack, const DesignShopData& product);

    // Called by the bridge to the store. The productId only counts if iapData doesn't contain one.
    void ResultInit(bool isResult, std::string_view msg);
    void ResultBuyProduct(bool isResult, const IAPData& iapData, std::string_view productId = {});
    void OnError(eErrorPopup error, std::string_view msg);

    void Update() override { SendRestores(); }

    // Received at login. Never write these to the log.
    std::string _aosPublicKey, _aosPayLoad, _oneStorePublicKey, _oneStorePayload;

private:
    void SendRestores();

    bool _init = false;
    IAPDelegate _buyBtnCallBack;
    std::string _buyProductId;       // the product that _buyBtnCallBack waits for
    std::vector<IAPData> _restores;  // payments that wait for the main scene
};
