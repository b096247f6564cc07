#pragma once

#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "engine/objects/Callback.h"
#include "engine/objects/SceneObject.h"

class UIButton;
class UILabel;

// A button that shows what is chosen, and below it the list to choose from.
class SimpleComboBox : public Component {
public:
    using ComboBoxMessage = Callback<void(int selectIndex)>;

    Ref<SceneObject> _prefabObj;  // copied for each entry: a button with a label and a collider as high as a row

    // Entries are texts or the ids of texts.
    void InitComboBox(const std::vector<std::string>& comboList, ComboBoxMessage del, int initIndex);
    void InitComboBox(const std::vector<int>& comboList, ComboBoxMessage del, int initIndex);
    void AddItem(int index, const std::string& name);
    void AddItem(int index, int languageID);

    // Selects an entry and calls the delegate, unless the entry is selected already.
    void SetItem(int index);
    // Always calls the delegate, with index 0 if no entry has this name.
    void SetItem(const std::string& name);
    int GetItem(int index) const { return _list.contains(index) ? index : -1; }  // -1 if there is no such entry
    void ShowList(bool isShow);

    void Update() override;

private:
    void onCurButton(UIButton&) { ShowList(!_isListShow); }
    void onListSel(UIButton& button);
    void ShowName(int index);

    ComboBoxMessage _delegate;
    int _curIndex = -1;
    Ref<UIButton> _curButton;
    Ref<UILabel> _curButtonLabel;
    bool _isListShow = false;
    Ref<SceneObject> _listRoot;
    OrderedMap<int, std::string> _list;
};
