/*
 * Fills a window with one reward's name, count and message and plays its opening and closing
 * through an Animator. Init hides the window and sets the contents, OpenRq shows it and starts the
 * animation, and CloseRq starts the closing one. Callers poll IsOpen and IsClose to learn when a
 * state has settled.
 */
namespace Tomoshibi;

/// <summary>Presents one thing that the player gets for learning.</summary>
public sealed partial class TutorialRewardWindowCtrl : Component
{
    [Wired] Animator m_Animator = null!;
    [Wired] CustomAlphaText m_CustomText = null!;
    [Wired] Text m_DescriptionText = null!;

    public void Init(RewardBase reward)
    {
        SetActive(false);
        // A missing count and a count of 0 both become 1; 5 stays 5.
        var count = reward.m_RewardCount is { } some and not 0 ? some : 1;
        m_CustomText.SetText(text_mast_Proxy.Format("TUTORIAL_REWARD_ITEM_FORMAT", NameOf(reward.m_RewardId, reward.reward_type), count));
        m_DescriptionText.Value = text_mast_Proxy.Get_string("TUTORIAL_REWARD_MESSAGE");
        ShowIcon(reward.m_RewardId, reward.reward_type);
    }

    public void SetActive(bool flag) => Node.Active = flag;

    public void OpenRq()
    {
        SetActive(true);
        m_Animator.SetTrigger("Open");
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
    }

    /// <summary>
    /// Leaves the node active, so hiding it after the animation takes a SetActive(false).
    /// </summary>
    public void CloseRq() => m_Animator.SetTrigger("Close");
    public bool IsOpen() => m_Animator.RestsIn("OpenLoop");
    public bool IsClose() => m_Animator.RestsIn("CloseLoop");

    /// <summary>
    /// Money is named by its type alone; an unknown type, or an id that its table lacks, gives an
    /// empty name.
    /// </summary>
    public static string NameOf(string id, string type) => type switch
    {
        OutGameConst.gold_coin => text_mast_Proxy.Get_string("CURRENCY_GOLD_NAME"),
        OutGameConst.silver_coin => text_mast_Proxy.Get_string("CURRENCY_SILVER_NAME"),
        OutGameConst.copper_coin => text_mast_Proxy.Get_string("CURRENCY_COPPER_NAME"),
        OutGameConst.rewardtype_chara => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id)?.chara_name ?? "",
        OutGameConst.rewardtype_accessory => accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(id)?.accessory_name ?? "",
        OutGameConst.rewardtype_item => item_mast_Proxy.GetItemMasterFromID(id)?.name ?? "",
        _ => "",
    };
}
