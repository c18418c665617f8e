/*
 * Draws one reward in a panel that can be used again: its picture, chest and rarity, with a count
 * or stars. Init stores the callback, sizes the image, sets the decorations and then asks for a
 * sprite, whose arrival ends in LoadSpriteCallBack. Each request takes a number from a shared
 * counter, and a sprite that comes with an older number is dropped. Many parts are optional in the
 * template, so the code tests them for null and leaves out what is missing.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>One reward as a small panel: its chest, picture, rarity and count, or a person's stars.</summary>
public class RewardPrefabCtrl : BaseUI
{
    const float BoxSpeed = 1.3f, RarityIconSize = 80f;

    /// <summary>
    /// The Init that shows only a picture doesn't set it, so it can be null; PlaySE then falls back
    /// to its default sound.
    /// </summary>
    protected RewardBase? m_Reward;
    [Wired(Optional = true)] protected Image? m_FlashImage;
    [Wired] protected Image m_ItemImage = null!;
    [Wired(Optional = true)] protected Node? m_NewText;
    [Wired(Optional = true)] protected Text? m_RewardCntText;
    [Wired(Optional = true)] protected RarityIconCtrl? m_RarityCtrl;
    Action<Sprite?>? m_CallbackLoadFinished;
    /// <summary>
    /// Says that loading has ended, not that there is a picture: an answer of null sets it too.
    /// </summary>
    bool m_IsLoadComplete;
    [Wired(Optional = true)] protected Node? m_StarGameObject;
    [Wired(Optional = true)] protected Node? m_StarGrid;
    [Wired(Optional = true)] protected Image? m_BaseFrame;
    [Wired(Optional = true)] protected Node? m_BoxObject;
    float m_IconSize;
    /// <summary>Counts what was asked for: panels are used again, and a picture may come when something else is shown.</summary>
    int asked;
    Skeleton? m_BoxAnimationState;
    string m_AnimType = "n";

    /// <summary>The owner's number for it.</summary>
    public int m_Index { get; set; }

    /// <param name="a_CallbackLoadFinished">Gets the picture, or null when there is none.</param>
    public virtual void Init(RewardBase a_Reward, int a_Index, Action<Sprite?>? a_CallbackLoadFinished, float Item_ImageSize)
    {
        m_Reward = a_Reward;
        // Has to come before the load below. A type without a picture is answered at once, and a
        // later Prepare would set the loaded flag back to false.
        Prepare(a_CallbackLoadFinished, Item_ImageSize);
        SetBoxImage(a_Reward);
        m_Index = a_Index;
        // Gold and copper coins keep the frame as it is; for other types it is switched off.
        if (m_BaseFrame != null && a_Reward.reward_type is not (OutGameConst.gold_coin or OutGameConst.copper_coin))
            m_BaseFrame.Enabled = false;

        // A character shows its rank as stars and leaves the count text alone. For others a count
        // of 1200 is written as "x1200" whatever the device's language, and a null count empties
        // the text, so a panel used again doesn't keep the old number.
        if (a_Reward is CharaRewardVO chara)
            AddStars(chara.chara_rank_after);
        else if (m_RewardCntText != null)
            m_RewardCntText.Value = a_Reward.m_RewardCount is { } count ? string.Create(CultureInfo.InvariantCulture, $"x{count}") : "";
        if (a_Reward.m_IsNew && m_NewText != null)
            m_NewText.Active = true;
        LoadSpriteFromRewardType(a_Reward);
    }

    /// <summary>The picture alone.</summary>
    /// <param name="a_ItemType">The letter that stands for the kind in the tables.</param>
    public virtual void Init(string a_ItemType, string a_ItemId, Action<Sprite?>? a_CallbackLoadFinished, float Item_ImageSize)
    {
        Prepare(a_CallbackLoadFinished, Item_ImageSize);
        LoadSpriteFromItemType(a_ItemType, a_ItemId);
    }

    void Prepare(Action<Sprite?>? finished, float size)
    {
        (m_CallbackLoadFinished, m_IconSize, m_IsLoadComplete) = (finished, size, false);
        m_ItemImage.Node.SetSize(m_IconSize, m_IconSize);
    }

    /// <summary>The template's star is the first.</summary>
    void AddStars(int rank)
    {
        if (m_StarGameObject == null || m_StarGrid == null)
            return;
        m_StarGameObject.Active = true;
        // Rank 3 adds two copies to the template's star. Rank 1 or lower adds none, and the one
        // star still shows.
        for (var i = 1; i < rank; i++)
            Node.Copy(m_StarGameObject, m_StarGrid).Active = true;
    }

    public void LoadSpriteFromRewardType(RewardBase a_Reward)
    {
        var id = a_Reward.GetRewardId();
        // Taken before the switch, so that a type without a picture also raises the counter and
        // shuts out an older load.
        var take = Answer();
        switch (a_Reward.reward_type)
        {
            case OutGameConst.rewardtype_chara: ResourceUtil.LoadCharaIconSprite(id, take, true); break;
            case OutGameConst.rewardtype_accessory: ResourceUtil.LoadAccessoryIconSprite(id, take, true); break;
            case OutGameConst.rewardtype_award: ResourceUtil.LoadAwardIconImage(id, (sprite, _) => take(sprite)); break;
            // Soul and the currencies are drawn as items. Their id is their reward_type, so soul
            // looks up the item icon "soul".
            case OutGameConst.rewardtype_item or "soul" or OutGameConst.gold_coin
                or OutGameConst.silver_coin or OutGameConst.copper_coin or OutGameConst.exchange_ticket:
                ResourceUtil.LoadItemIconSprite(id, take, "", true);
                break;
            // Answering null hides the image, runs the callback and marks the load as ended, so
            // nobody waits for a picture that won't come.
            default: take(null); break;
        }
    }

    public void LoadSpriteFromItemType(string a_ItemType, string a_ItemId)
    {
        var take = Answer();
        switch (a_ItemType)
        {
            case "H": ResourceUtil.LoadCharaIconSprite(a_ItemId, take, true); break;
            case "A": ResourceUtil.LoadAccessoryIconSprite(a_ItemId, take, true); break;
            case "I": ResourceUtil.LoadItemIconSprite(a_ItemId, take, "", true); break;
            case "G": ResourceUtil.LoadItemIconSprite(OutGameConst.gold_coin, take, "", true); break;
            case "S": ResourceUtil.LoadItemIconSprite(OutGameConst.silver_coin, take, "", true); break;
            case "C": ResourceUtil.LoadItemIconSprite(OutGameConst.copper_coin, take, "", true); break;
            case "E": ResourceUtil.LoadItemIconSprite(OutGameConst.exchange_ticket, take, "", true); break;
            case "W": ResourceUtil.LoadAwardIconImage(a_ItemId, (sprite, _) => take(sprite)); break;
            default: take(null); break;
        }
    }

    /// <summary>Takes the picture, unless the panel shows something else by then.</summary>
    Action<Sprite?> Answer()
    {
        // If the first request gets 1 and the second 2, a late sprite for the first compares 1
        // with 2 and is dropped, while the second one passes.
        var mine = ++asked;
        return sprite =>
        {
            if (mine == asked)
                LoadSpriteCallBack(sprite);
        };
    }

    /// <summary>Nothing is shown here: what was asked for comes too late.</summary>
    protected void ForgetPicture() => asked++;

    public void LoadSpriteCallBack(Sprite? sprite)
    {
        // Without an image to fill, the callback is not run and the load is not marked as ended.
        if (m_ItemImage == null)
            return;
        m_ItemImage.Sprite = sprite;
        m_ItemImage.Enabled = sprite is not null;
        // Runs before the flag is set, so IsLoadCompleted still says false inside the callback of
        // a first load.
        m_CallbackLoadFinished?.Invoke(sprite);
        m_IsLoadComplete = true;
    }

    /// <summary>Shows the chest, which is a better one for rare things, and the rarity.</summary>
    public void SetBoxImage(RewardBase? a_Reward)
    {
        if (a_Reward is null)
            return;
        SetBoxVisible(true);
        var rarity = GetRarity(a_Reward);
        // 0 stands for a kind without a rarity or an item without a master row; the rarity icon is
        // then left untouched.
        if (rarity != 0 && m_RarityCtrl != null)
        {
            m_RarityCtrl.Init(rarity);
            m_RarityCtrl.Node.SetSize(RarityIconSize, RarityIconSize);
        }
        // Box rarity 2 or 3 plays "pose_r"; any other value, 0 or 4 for example, plays "pose_n".
        m_AnimType = a_Reward.box_rarity is 2 or 3 ? "r" : "n";
        if (m_BoxObject == null)
            return;
        m_BoxAnimationState = m_BoxObject.Get<Skeleton>();
        if (m_BoxAnimationState == null)
            return;
        m_BoxAnimationState.Speed = BoxSpeed;
        m_BoxAnimationState.Play(0, "pose_" + m_AnimType, true);
    }

    public void SetBoxVisible(bool iIs)
    {
        if (m_BoxObject != null)
            m_BoxObject.Active = iIs;
    }

    public static int GetRarity(RewardBase a_Reward) => a_Reward switch
    {
        AccessoryRewardVO accessory => (int)accessory.m_Rarity,
        ItemRewardVO item => (int)(item_mast_Proxy.GetItemMasterFromID(item.item_id)?.rarity ?? 0),
        _ => 0,
    };

    public bool IsLoadCompleted() => m_IsLoadComplete;

    public void NewItemOpen() => Trigger("NewItem");
    public void GachaOpen() => Trigger("GachaItem");

    /// <summary>The panel's opening calls it.</summary>
    public void PlaySE() =>
        SA.m_SoundManagerCtrl.PlaySE(m_Reward?.reward_type switch
        {
            OutGameConst.gold_coin => "se041",
            OutGameConst.copper_coin => "se040",
            _ => "se039"
        }, 1f, 1f);

    protected override void Update()
    {
        // Turns by one degree at each call, not scaled by the time that has passed, so the speed
        // follows the frame rate.
        if (m_FlashImage != null)
            m_FlashImage.Node.LocalEulerAngles += new Vector3(0f, 0f, 1f);
        base.Update();
    }

    protected override void OnDestroy()
    {
        m_StarGameObject = null;
        base.OnDestroy();
    }
}
