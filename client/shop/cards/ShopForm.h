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
    void init();  // recreates the cards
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

// A section with its name above it and, if it has an end, the time left.
class ShopFormNormal : public ShopForm {
public:
    static ShopForm& Add(SceneObject& parent);

protected:
    void SetTitle() override;
};

// The first section of a page in the main shop. Shows one of its products in the shop window, larger than the others.
class ShopFormWindow : public ShopFormNormal {
public:
    static ShopForm& Add(SceneObject& parent);

protected:
    bool HasWindow() const override { return true; }
};

// The only section of a popup, which shows the name and the time left itself.
class ShopFormOnceNormal : public ShopForm {
public:
    static ShopForm& Add(SceneObject& parent);

protected:
    void SetTitle() override {}
};

// Shows in the label how long the section is still open. The label is hidden if there is no end in sight.
void ShowTimeLeft(SceneObject& label, const DesignShopCategoryData& section);
