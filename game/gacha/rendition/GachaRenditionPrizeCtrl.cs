/*
 * Shows one reward at a time. Make finds its master row, Present resets the view with name,
 * colours, light and sound, and a load is started whose answer ends in ShowPicture or Stand. An
 * answer counts only while its reward is still the one in wanted, and IsShowItemComplete turns
 * true even when the answer is empty. The figure is on loan from MiniCharaManagerCtrl, and
 * ReturnMiniChara gives it back before the next prize, after its fade or on destruction.
 */
using static Tomoshibi.OutGameConst;

namespace Tomoshibi;

/// <summary>One prize in the light: the toy of a person, or the picture of a thing, with name and rarity below.</summary>
public sealed partial class GachaRenditionPrizeCtrl : Component
{
    const float MINI_CHARA_SIZE = 1f;
    static readonly Color RARITY_BASE_N_COLOR = Color.FromBytes(78, 78, 78), RARITY_BASE_R_COLOR = Color.FromBytes(212, 107, 79),
        RARITY_BASE_SR_COLOR = Color.FromBytes(166, 165, 165), RARITY_BASE_UR_COLOR = Color.FromBytes(196, 152, 78);

    [Wired] Node m_MiniCharaRoot = null!;
    [Wired] SpriteRenderer m_PrizeImage = null!, m_PrizeRarityImage = null!;
    [Wired] Text m_PrizeNameText = null!;
    [Wired] Image m_PrizeNameBaseImage = null!;
    [Wired] CanvasGroup m_PrizeNameParentCanvasGroup = null!;
    /// <summary>N, R, SR, UR.</summary>
    [Wired] Sprite?[] m_RaritySprites = new Sprite?[4];
    /// <summary>Stands where there is no picture; nothing does as well.</summary>
    [Wired(Optional = true)] Sprite? m_SpacerSprite;
    [Wired(Optional = true)] Image[] m_AllImages = [];
    [Wired] PrizeRadiance m_Radiance = null!;

    /// <summary>
    /// Stand ties it to a figure, so the fades use it only while m_SpineGameObject is set.
    /// </summary>
    readonly BattleEventObjectColor m_BattleEventObjectColor = new();
    string m_ManyPrizeName = "";
    /// <summary>
    /// Set only while a figure is on loan.
    /// </summary>
    Node? m_SpineGameObject;
    /// <summary>What was asked for last: an answer for an earlier prize is for nobody.</summary>
    RewardBase? wanted;

    /// <summary>It stands there, or all of it that can be had.</summary>
    public bool IsShowItemComplete { get; set; }

    protected override void Awake()
    {
        m_PrizeNameParentCanvasGroup.Alpha = 0f;
        m_PrizeRarityImage.Node.Active = m_Radiance.Node.Active = false;
        // A format text: place 0 takes the name, place 1 the count.
        m_ManyPrizeName = text_mast_Proxy.Get_string("GACHA_RESULT_MANY_ITEM_NAME");
    }

    /// <summary>
    /// The figure hangs below this prize but belongs to the manager, so it has to go back.
    /// </summary>
    protected override void OnDestroy() => ReturnMiniChara();

    public void Make(RewardBase reward)
    {
        (wanted, IsShowItemComplete) = (reward, false);
        // A person, accessory or item whose id has no master row doesn't match its case and ends
        // in the default: title only, and complete at once.
        switch (reward.m_RewardType)
        {
            case RewardType.CHARA when chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(reward.m_RewardId) is { } row:
                // A new person comes without the rarity sound.
                Present(row.chara_name, (RarityType)row.rarity, isSounding: !reward.m_IsNew);
                MakeMiniChara(reward, row.chara_id);
                break;
            case RewardType.ACCESSORY when accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(reward.m_RewardId) is { } row:
                Present(GetPrizeName(row.accessory_name, reward.m_RewardCount), (RarityType)row.rarity);
                ResourceUtil.LoadAccessoryIconSprite(row.accessory_id, picture => ShowPicture(reward, picture), true);
                break;
            case RewardType.ITEM when item_mast_Proxy.GetItemMasterFromID(reward.m_RewardId) is { } row:
                Present(GetPrizeName(row.name, reward.m_RewardCount), (RarityType)row.rarity);
                ResourceUtil.LoadItemIconSprite(row.item_id, picture => ShowPicture(reward, picture), "", true);
                break;
            case RewardType.GOLD_COIN: MakeCoins(reward, gold_coin, "CURRENCY_GOLD_NAME"); break;
            case RewardType.COPPER_COIN: MakeCoins(reward, copper_coin, "CURRENCY_COPPER_NAME"); break;
            case RewardType.SILVER_COIN: MakeCoins(reward, silver_coin, "CURRENCY_SILVER_NAME"); break;
            default:
                // There is no picture of it, but it has come.
                Present(reward.m_RewardTitle, RarityType.NON);
                IsShowItemComplete = true;
                break;
        }
    }

    /// <summary>
    /// Coins have no rarity: the name plate is white, there is no rarity sprite, and the sound is
    /// the one N and R have.
    /// </summary>
    void MakeCoins(RewardBase reward, string icon, [TextKey] string name)
    {
        Present(GetPrizeName(text_mast_Proxy.Get_string(name), reward.m_RewardCount), RarityType.NON);
        ResourceUtil.LoadItemIconSprite(icon, picture => ShowPicture(reward, picture), "", true);
    }

    void Present(string name, RarityType rarity, bool isSounding = true)
    {
        // Before anything is set, or a fade still running would take the alpha from the new prize
        // and blank its picture at the end.
        EndFades();
        ReturnMiniChara();
        m_PrizeNameText.Value = name;
        m_PrizeNameParentCanvasGroup.Alpha = 1f;
        m_PrizeNameBaseImage.Color = rarity switch
        {
            RarityType.N => RARITY_BASE_N_COLOR,
            RarityType.R => RARITY_BASE_R_COLOR,
            RarityType.SR => RARITY_BASE_SR_COLOR,
            RarityType.UR => RARITY_BASE_UR_COLOR,
            _ => Color.White,
        };
        // The last fade left both at alpha zero.
        m_PrizeImage.Color = m_PrizeRarityImage.Color = Color.White;
        // Until the load answers, the picture of the earlier prize must not be seen beside the new
        // name.
        m_PrizeImage.Sprite = m_SpacerSprite;
        m_PrizeRarityImage.Sprite = rarity switch
        {
            RarityType.N => m_RaritySprites[0],
            RarityType.R => m_RaritySprites[1],
            RarityType.SR => m_RaritySprites[2],
            RarityType.UR => m_RaritySprites[3],
            _ => null
        };
        m_PrizeRarityImage.Node.Active = true;
        m_Radiance.Shine(rarity);
        if (isSounding)
            SA.m_SoundManagerCtrl.PlaySE(rarity switch { RarityType.SR => se_GachaSR, RarityType.UR => se_GachaUR, _ => se_GachaNR }, 1f, 1f);
    }

    void ShowPicture(RewardBase reward, Sprite? picture)
    {
        // Two quick calls of Make leave two loads on the way, and only the one whose reward is in
        // wanted may show its picture. The test is by reference, so an equal reward from another
        // call doesn't pass.
        if (this == null || !ReferenceEquals(reward, wanted))
            return;
        // A missing picture also counts as complete, or whoever waits for IsShowItemComplete would
        // wait for good.
        m_PrizeImage.Sprite = picture ?? m_SpacerSprite;
        IsShowItemComplete = true;
    }

    /// <summary>
    /// Null, 0 and 1 give the bare name; from 2 on the count is put into the format.
    /// </summary>
    string GetPrizeName(string name, int? count) =>
        count is >= 2 ? string.Format(System.Globalization.CultureInfo.InvariantCulture, m_ManyPrizeName, name, count) : name;

    void MakeMiniChara(RewardBase reward, string id)
    {
        var person = new CharaVO { chara_id = id };
        person.GetClientMaster();
        ResourceUtil.LoadMiniCharaLight(person, figure => Stand(reward, id, figure));
    }

    void Stand(RewardBase reward, string id, Node? figure)
    {
        if (this == null || !ReferenceEquals(reward, wanted))
        {
            // A figure that comes too late is on loan all the same, and must go back rather than
            // be dropped.
            MiniCharaManagerCtrl.GiveBack(figure);
            return;
        }
        // Set before the test for null, so the draw goes on without a figure.
        IsShowItemComplete = true;
        if (figure == null)
            return;
        m_SpineGameObject = figure;
        // The parent comes first, because rotation, scale and place below are local to it.
        figure.SetParent(m_MiniCharaRoot, keepWorldPlace: false);
        figure.LocalRotation = Quaternion.Identity;
        figure.LocalScale = new(MINI_CHARA_SIZE);
        figure.LocalPosition = new(0f, OutGameUtility.GetMiniCharaOffsetY(id, MINI_CHARA_SIZE), 0f);
        figure.Layer = LAYER_NAME_BATTLE_CHAR;
        // Switched on only when it is in place, so it isn't seen anywhere else.
        figure.Active = true;
        if (figure.Get<Skeleton>() is { } skeleton)
        {
            skeleton.SortingOrder = 0;
            skeleton.Play(0, "stand", true);
        }
        m_BattleEventObjectColor.Init(figure);
        // Full white is where the fade of PrizeFadeOutRq starts from.
        m_BattleEventObjectColor.Set(Color.White);
    }

    void ReturnMiniChara()
    {
        MiniCharaManagerCtrl.GiveBack(m_SpineGameObject);
        // Cleared so that the same figure isn't given back twice. Present comes here without a
        // figure too, and then GiveBack gets null.
        m_SpineGameObject = null;
    }

    /// <summary>Whoever stood there is gone, and nobody else will be seen.</summary>
    public void SetSkip()
    {
        // No later answer matches null, so a picture on its way is ignored and a figure goes
        // straight back.
        wanted = null;
        m_PrizeImage.Sprite = m_PrizeRarityImage.Sprite = m_SpacerSprite;
        m_PrizeNameParentCanvasGroup.Alpha = 0f;
        // This only hides a figure that stands there; it stays on loan until ReturnMiniChara.
        m_MiniCharaRoot.Active = m_Radiance.Node.Active = false;
        EndFades();
    }

    public void AllDestroyGameObjectAndCtrl()
    {
        ReturnMiniChara();
        m_PrizeImage.Sprite = m_PrizeRarityImage.Sprite = null;
        Array.Clear(m_RaritySprites);
        foreach (var image in m_AllImages)
            MemUtil.SafeReleaseSprite(image);
        // Emptied, so that a second call doesn't release the same images again.
        m_AllImages = [];
    }
}
