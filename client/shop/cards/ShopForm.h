#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

class ShopCard;
struct DesignShopCategoryData;
struct DesignShopData;

// A section of a shop: its products as cards, on a background that grows with them.
class ShopForm : public Component {
public:
    void init(Row<DesignShopCategoryData> data);
    void init();  // makes the cards anew
    void UpdateUI();

    float GetHeight() const;

protected:
    virtual void SetTitle() = 0;
    virtual bool HasWindow() const { return false; }

    Row<DesignShopCategoryData> _data;

private:
    Row<DesignShopData> ForWindow(std::vector<Row<DesignShopData>> products) const;
    void SetBackgroundSize();

    std::vector<Ref<ShopCard>> _list;
};

// With its name above it, and the time that is left if it ends.
class ShopFormNormal : public ShopForm {
public:
    static ShopForm& Add(SceneObject& parent);

protected:
    void SetTitle() override;
};

// The first of a page: one product lies in the shop window, where it is bigger than the others.
class ShopFormWindow : public ShopFormNormal {
public:
    static ShopForm& Add(SceneObject& parent);

protected:
    bool HasWindow() const override { return true; }
};

// The only one of its window, which tells the name and the time itself.
class ShopFormOnceNormal : public ShopForm {
public:
    static ShopForm& Add(SceneObject& parent);

protected:
    void SetTitle() override {}
};

// The label tells how long the section is still open. It is hidden while no end is in sight.
void ShowTimeLeft(SceneObject& label, const DesignShopCategoryData& section);
