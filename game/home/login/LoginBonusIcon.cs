/*
 * Draws one login present: a pooled item icon with a day number, and a shield and stamp once it
 * was received. MakeReward works out from the id what the present is, and MakeItem fills the icon
 * with it. MakeItem also switches on the stamp, shield and number together, so EnabledTookItem has
 * to come after it to leave only those that apply. PlayMarkAnimation animates the stamp, and
 * isAnimating tells callers when that is over.
 */
using System.Collections;
using System.Globalization;

namespace Tomoshibi;

/// <summary>One present on the scroll, with its day and the stamp of those that were received.</summary>
public sealed class LoginBonusIcon : Component
{
    const int NoDay = -1;

    [Wired] Image m_LoginBonusShield = null!;
    [Wired] Image m_LoginBonusNumberBG = null!;
    [Wired] Text m_LoginBonusText = null!;
    [Wired] Image m_LoginBonusMark = null!;
    [Wired] Animator m_MarkAnimator = null!;
    [Wired] Node m_Parent = null!;

    readonly Wait m_WaitTime = Wait.Seconds(OutGameConst.loginBonusMarkAnimationSpan);
    cItemIconController? m_Icon;

    public bool isAnimating { get; private set; }

    protected override void OnDestroy()
    {
        // The pool can be gone before this icon, and then there is nothing to give it back to.
        if (m_Icon != null && SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_Icon);
        m_Icon = null;
        foreach (var image in Node.GetAll<Image>(true))
            image.Sprite = null;
    }

    /// <summary>Whatever the id's beginning says it is; without one it is money of that type. What the tables don't know leaves the icon as it is.</summary>
    public void MakeReward(string id, int cnt, string rewardType)
    {
        switch (OutGameUtility.GetIconType(id))
        {
            case OutGameUtility.IconType.Item:
                if (item_mast_Proxy.GetItemMasterFromID(id) is { } item)
                {
                    var owned = ItemBoxProxy.GetItemVo(item, cnt);
                    MakeItem(owned.item_id, owned.cnt, cItemIconController.GetIconType(item.icon_type, false));
                }
                break;
            case OutGameUtility.IconType.Accessory:
                if (accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(id) is { } accessory)
                {
                    var shown = AccessoryProxy.GetAccessoryVO(accessory, cnt);
                    shown.GetClientMaster();
                    MakeItem(shown.accessory_id, shown.count, cItemIconController.GetIconType(OutGameConst.rewardtype_accessory, shown.IsEquip()));
                }
                break;
            case OutGameUtility.IconType.Character:
                if (chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id) is { } person)
                {
                    var shown = CharaProxy.GetCharaVO(person, cnt);
                    MakeItem(shown.chara_id, shown.count, cItemIconController.TYPE_CHARA);
                }
                break;
            default:
                // Money has no id of its own, so its type is passed in the id's place.
                MakeItem(rewardType, cnt, cItemIconController.TYPE_CURRENCY);
                break;
        }
    }

    public void MakeItem(string id, int count, int itemType)
    {
        // Borrowed once and refilled afterwards, so a second present on the same slot takes no
        // second icon from the pool.
        if (m_Icon == null)
            m_Icon = SA.m_ItemIconPoolCtrl.Request(m_Parent);
        m_Icon.Initialize(itemType, id, null, RarityType.UR, Element.NON, CharacterType.UNDEFINED, CharacterStatusType.None, "", CharaVO.STATUS_NORMAL, true);
        m_Icon.SetItemCount(count, true);
        EnabledLoginBonusItems(true);
        LoginBonusMarkRandomRotate();
    }

    /// <summary>No two stamps stand alike.</summary>
    public void LoginBonusMarkRandomRotate() => m_LoginBonusMark.Node.LocalEulerAngles = new(0f, 0f, Dice.Range(-15, 15));

    public void EnabledTookItem(bool isTook, int day)
    {
        m_LoginBonusMark.Node.Active = m_LoginBonusShield.Node.Active = isTook;
        // Day 3 shows the number and its background with "3"; NoDay, which is -1, hides both and
        // leaves the old text unseen.
        m_LoginBonusNumberBG.Node.Active = m_LoginBonusText.Node.Active = day != NoDay;
        if (day != NoDay)
            m_LoginBonusText.Value = day.ToString(CultureInfo.InvariantCulture);
    }

    public void EnabledLoginBonusItems(bool enabled) =>
        m_LoginBonusMark.Node.Active = m_LoginBonusNumberBG.Node.Active = m_LoginBonusShield.Node.Active = m_LoginBonusText.Node.Active = enabled;

    public void PlayMarkAnimation() => StartRoutine(Stamp());

    IEnumerator Stamp()
    {
        // An enabled Animator keeps writing the properties that its clip animates, so it is on
        // only for the length of the stamp.
        m_MarkAnimator.Enabled = true;
        isAnimating = true;
        m_MarkAnimator.Play("Play");
        // The end is timed by loginBonusMarkAnimationSpan, not read from the Animator. A clip
        // longer than that span is cut short when the Animator is disabled below.
        yield return m_WaitTime;
        isAnimating = false;
        m_MarkAnimator.Enabled = false;
    }
}
