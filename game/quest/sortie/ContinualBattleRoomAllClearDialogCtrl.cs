/*
 * Fills in the result screen of a won room and paces its opening. Init writes the texts, borrows
 * accessory icons from the shared pool and asks for the leader's picture, which arrives through a
 * callback that sets IsLoadFinish. Update then drives the rest frame by frame: trail, sound, next
 * button and the go-next image. IconDestroy hands the icons back and must run before the dialog
 * goes, which AllDestroyGameObjectAndCtrl sees to.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The certificate of a room that is won: who led, how many went, and what they wore.</summary>
public sealed class ContinualBattleRoomAllClearDialogCtrl : BaseUI
{
    const float EFFECT_RUN_TIME = 0.015f, WAIT_SEC = 2.5f;

    [Wired] Image m_CharaImage = null!;
    [Wired] ButtonCtrl m_NextButton = null!;
    [Wired] Node m_topIconParent = null!;
    [Wired] Image m_iconBack = null!;
    [Wired] Text m_eventNameText = null!, m_allClearText = null!, m_useSortieText = null!,
        m_useSortieCountText = null!, m_useEquipText = null!, m_useEquipCountText = null!;
    [Wired] Image m_goNextImage = null!;
    [Wired] TrailImageCtrl m_trainCtrl = null!;
    /// <summary>
    /// Six slots, filled on demand with icons on loan from SA.m_ItemIconPoolCtrl; a slot stays null
    /// until an accessory needs it.
    /// </summary>
    readonly cItemIconController?[] m_Icons = new cItemIconController?[6];
    float m_deltaWaiting;
    /// <summary>How far the opening has come: the trail starts, then the button appears.</summary>
    int m_animEventCount;
    Action? next;

    /// <summary>
    /// The lambda reads next when the key is pressed, so a callback set later through
    /// SetButtonNextCallBack applies to the back key as well as the button.
    /// </summary>
    protected override Action BackKey => () => next?.Invoke();

    /// <summary>The leader's picture has come, or there is none.</summary>
    public bool IsLoadFinish { get; private set; }

    protected override void Awake()
    {
        base.Awake();
        m_allClearText.Value = text_mast_Proxy.Get_string("CONTINUAL_BATTLE_ROOM_ALL_CLEAR_DIALOG_MESSAGE");
    }

    public void Init(string event_id, ContinualBattleRoomVO record, Action? onNextClickCB)
    {
        (IsLoadFinish, m_deltaWaiting, m_animEventCount) = (false, 0f, 0);
        m_eventNameText.Value = text_mast_Proxy.Get_string("CONTINUAL_BATTLE_TEXT") + "\n"
            + event_control_mast_Proxy.GetEventControlMastFromEventId(event_id)?.event_name;
        ShowAccessories(record.AllClearLockedAccessoryList ?? []);
        ResourceUtil.LoadBustupCharaImage(record.LeaderCharaID ?? "", record.CostumeID ?? "", picture =>
        {
            // Set ahead of the check below, so a caller waiting on IsLoadFinish is released even
            // if the image is gone or no picture was found.
            IsLoadFinish = true;
            if (m_CharaImage == null)
                return;
            m_CharaImage.Sprite = picture is null ? null : new(picture);
            m_CharaImage.Enabled = picture is not null;
        });
        m_useSortieText.Value = text_mast_Proxy.Get_string("SORTIE_CHARA_TEXT");
        m_useSortieCountText.Value = Count("CHARA_TITLE_COUNT", record.AllCharaCount);
        m_useEquipText.Value = text_mast_Proxy.Get_string("USED_EQUIPMENT_TEXT");
        m_useEquipCountText.Value = Count("SHOP_EXTENSION_DIALOG_COUNT_FORMAT", record.AllClearAccessoryCount);
        SetButtonNextCallBack(onNextClickCB);
        m_NextButton.Node.Active = false;
    }

    public void SetButtonNextCallBack(Action? callback) => m_NextButton.SetOnPointerClickCallback(next = callback);

    public void IconDestroy()
    {
        if (SA.m_ItemIconPoolCtrl != null)
            foreach (var icon in m_Icons)
                SA.m_ItemIconPoolCtrl.Return(icon);
        // Emptying the slots keeps a second call from returning the same icons to the pool twice.
        Array.Clear(m_Icons);
        MemUtil.SafeReleaseSprite(m_CharaImage);
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        IconDestroy();
        base.AllDestroyGameObjectAndCtrl();
    }

    protected override void Update()
    {
        base.Update();
        m_deltaWaiting += Clock.Delta;
        // The wait is counted from Init, not from the end of the opening, so this image and the
        // next button appear independently.
        m_goNextImage.Node.Active = m_deltaWaiting >= WAIT_SEC;
        // The step goes from 0 to 2 once the opening has played 1.5 percent, then to 3 when the
        // dialog is open. If the dialog is open before the first branch was ever taken, it goes
        // straight from 0 to 3. Each branch raises the step, so neither repeats until Init resets
        // it.
        if (m_animEventCount < 2 && IsAnimate() && m_Animator!.State.NormalizedTime >= EFFECT_RUN_TIME)
        {
            m_trainCtrl.Play();
            m_animEventCount = 2;
        }
        else if (m_animEventCount < 3 && IsOpen())
        {
            SA.m_SoundManagerCtrl.PlaySE("se073", 1f, 1f);
            m_trainCtrl.ForceFinish();
            m_NextButton.Node.Active = true;
            m_animEventCount = 3;
        }
    }

    /// <summary>As many as there is room for.</summary>
    void ShowAccessories(List<string> ids)
    {
        m_iconBack.Node.Active = ids.Count > 0;
        for (var i = 0; i < m_Icons.Length; i++)
        {
            // With two ids, slots 0 and 1 are shown and 2 to 5 are hidden but kept for reuse; ids
            // past the sixth are not shown.
            if (i >= ids.Count)
            {
                if (m_Icons[i] != null)
                    m_Icons[i]!.Node.Active = false;
                continue;
            }
            var icon = m_Icons[i].Alive() ?? (m_Icons[i] = SA.m_ItemIconPoolCtrl.Request(m_topIconParent));
            icon.Node.Active = true;
            RewardLook.Show(icon, ids[i], OutGameConst.rewardtype_accessory);
        }
    }

    static string Count([TextKey] string key, int count) => string.Format(CultureInfo.InvariantCulture, text_mast_Proxy.Get_string(key), count);
}
