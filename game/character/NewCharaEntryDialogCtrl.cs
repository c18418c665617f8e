/*
 * Takes one person from hidden to shown and away again: Setup fills the dialog, OpenRq or
 * GachaOpenRq brings it in, and CloseRq or GachaCloseRq takes it out. Requests mostly set flags,
 * and Update serves them once the animation rests where they need it. The field tap follows the
 * same course: a tap first hurries the greeting, reaches the owner's callback once text and help
 * are over, and does nothing after Leave. SetButtonCallBack has to come before that handover,
 * because the stored callback is copied into tap only once for each Setup.
 */
using System.Diagnostics.CodeAnalysis;
using static Tomoshibi.Adx2Const;

namespace Tomoshibi;

/// <summary>
/// Introduces somebody who has just joined the player: picture, name, greeting and voice. Its owner waits until it is ready, opens it,
/// and closes it when the player taps on. The same dialog introduces several people in a row.
/// </summary>
public sealed partial class NewCharaEntryDialogCtrl : StandardDialogCtrl
{
    public const string assetPath = "CommonUI/NewCharaEntryDialogPrefab";
    const string NEW_CHARA_VOICE_KEY = "new_chara_voice_key";
    const string StateGachaOpenLoop = "GachaOpenLoop";

    public enum Rarity { NON, SR, UR, MAX }

    public enum EntryType { NEW, AWAKE, MAX }

    [Wired] ButtonCtrl m_NextButton = null!;
    [Wired] LoginBonusMessageCtrl m_MessageCtrl = null!;
    [Wired(Optional = true)] SpecialCharaChangeHelpDialogCtrl? m_SpecialCharaChangeHelpCtrl;
    Action? m_OnNextButtonCallback, m_OnComplete, m_OnGachaFinishAnim;
    /// <summary>What a tap does now.</summary>
    Action? tap;
    string m_CharaVoiceId = "";
    /// <summary>
    /// m_ClickLock holds back the owner's callback but not Skip. m_SetCallback marks that tap has
    /// been handed over, which also ends the text step in Update.
    /// </summary>
    bool m_Skip, m_OpenMessage, m_SetCallback, m_ClickLock;
    bool m_IsOpenCompleteRq, m_IsGachaOpenCompleteRq, m_GachaOpenRq, m_GachaCloseRq, m_ReleaseSpriteRq;
    bool m_IsOpenSpecialHelpDialog, m_IsOpenedSpecialCharaHelpDialog;

    /// <summary>Only a dialog that is there can be needed.</summary>
    [MemberNotNullWhen(true, nameof(m_SpecialCharaChangeHelpCtrl))]
    bool IsHelpNeeded => m_IsOpenSpecialHelpDialog && m_SpecialCharaChangeHelpCtrl != null;

    /// <summary>
    /// Without an animator there is no movement to wait for, so the dialog counts as open.
    /// </summary>
    public bool IsGachaOpen() => m_Animator == null || m_Animator.RestsIn(StateGachaOpenLoop);
    /// <summary>Shown, or on its way.</summary>
    public bool IsOpenDialog() => IsGachaOpen() || IsOpen() || !IsClose();
    /// <summary>
    /// CharaRenditions waits for this as well as for Setup's onComplete, which tells of the picture
    /// alone.
    /// </summary>
    public bool IsSpecialCharacterLoadComplete() => !IsHelpNeeded || m_SpecialCharaChangeHelpCtrl.IsCompletedLoad;
    public IReadOnlyList<string> GetErrorUrlList() => m_SpecialCharaChangeHelpCtrl == null ? [] : m_SpecialCharaChangeHelpCtrl.ErrorUrlList;

    protected override void Awake()
    {
        base.Awake();
        m_NextButton.SetOnPointerClickCallback(Tap);
        // "Back" goes on as a tap does: the owner waits for it.
        m_CancellCallBack = Tap;
        foreach (var particles in m_Particles)
            particles.Color = PARTICLE_DISABLE_COLOR;
    }

    public void SetButtonCallBack(Action? onClick)
    {
        m_OnNextButtonCallback = () =>
        {
            // The lock, raised in Setup and lowered by ClickLockInactive, drops early taps.
            // Raising it again here lets onClick run once, however fast the taps come.
            if (m_ClickLock)
                return;
            m_ClickLock = true;
            onClick?.Invoke();
        };
        tap = Skip;
    }

    /// <param name="onComplete">Runs when the picture has come, or surely won't.</param>
    public void Setup(chara_mast_VO charaMastVO, EntryType entryType, Action? onComplete)
    {
        ClearPictures();
        FitBackground();
        m_ClickLock = true;
        // A release left over from the last closing must be dropped: the dialog may still be
        // closed, and Update would then clear the new picture.
        m_Skip = m_OpenMessage = m_SetCallback = m_ReleaseSpriteRq = false;
        tap = Skip;
        ColorParticles(Color.White);
        m_OnComplete = onComplete;
        m_MessageCtrl.Init();
        LoadVoice(charaMastVO.chara_id);
        m_SlashImageTransform.LocalEulerAngles = new(0f, 0f, Dice.Range(0, 360));
        if (m_SpecialCharaChangeHelpCtrl != null)
            m_SpecialCharaChangeHelpCtrl.Node.Active = false;

        ResourceUtil.LoadBustupCharaImage(charaMastVO.chara_id, picture =>
        {
            // The load can outlive the dialog, and a destroyed one must touch neither its picture
            // nor its owner.
            if (this == null)
                return;
            ShowPicture(picture);
            m_OnComplete?.Invoke();
        });
        RubiNameText.WriteName(charaMastVO.chara_rubi_name, m_NewCharaEntryNameTextPrefab, m_NametextParent, m_CharaNameContentList);
        Greet(charaMastVO);
        SetRarety((int)charaMastVO.rarity);
        PrepareHelp(charaMastVO.chara_id);
        SetEntryType(entryType);
    }

    /// <param name="isFadeIn">What is behind darkens first.</param>
    public void OpenRq(bool isFadeIn)
    {
        // Update starts the voice when IsOpen turns true. With a fade the opening itself is parked
        // in m_OnFinishAnim; without one it is asked for at once.
        m_IsOpenCompleteRq = true;
        FadeParticlesTo(Color.White);
        SetBGFade(isFadeIn);
        if (isFadeIn)
            m_OnFinishAnim = Open;
        else
            Open();

        void Open() => OpenRq(() =>
        {
            SA.m_SoundManagerCtrl.PlaySE(OutGameConst.CharaGetDialogSE);
            m_OnFinishAnim = null;
        });
    }

    /// <param name="isFadeIn">Somebody else follows: what is behind stays dark.</param>
    public void CloseRq(bool isFadeIn)
    {
        Leave(isFadeIn);
        // The parked close empties m_OnFinishAnim afterwards, so that a later fade doesn't close
        // the dialog again.
        if (isFadeIn)
            m_OnFinishAnim = () => CloseRq(() => m_OnFinishAnim = null);
        else
            CloseRq(null);
    }

    public void GachaOpenRq() => GachaOpenRq(static () => SA.m_SoundManagerCtrl.PlaySE(OutGameConst.CharaGetDialogSE));

    /// <param name="onFinished">Runs in place of the sound, when the opening begins.</param>
    public void GachaOpenRq(Action? onFinished)
    {
        // One flag fires the trigger once the dialog is closed, the other starts the voice once
        // the loop is reached. A null onFinished opens without the sound effect.
        m_IsGachaOpenCompleteRq = m_GachaOpenRq = true;
        m_OnGachaFinishAnim = onFinished;
        ForgetRequests();
    }

    public void GachaCloseRq()
    {
        ForgetRequests();
        // An opening that has not begun is called off, while the close waits in Update for the
        // loop.
        m_GachaOpenRq = false;
        m_GachaCloseRq = true;
        Leave(isFadeIn: false);
    }

    public void GachaOpen() => m_Animator!.SetTrigger("GachaOpen");
    public void GachaClose() => m_Animator!.SetTrigger("Close");

    /// <summary>The opening has come far enough for a tap; its movement says when.</summary>
    public void ClickLockInactive() => m_ClickLock = false;

    protected override void Update()
    {
        base.Update();
        if (m_IsGachaOpenCompleteRq && IsGachaOpen())
        {
            m_IsGachaOpenCompleteRq = false;
            Speak();
        }
        if (m_GachaOpenRq && IsClose())
        {
            m_OnGachaFinishAnim?.Invoke();
            GachaOpen();
            m_GachaOpenRq = false;
        }
        if (m_GachaCloseRq && IsGachaOpen())
        {
            m_GachaCloseRq = false;
            GachaClose();
        }
        if (m_BGFadeRq)
            ChangeBGFadeColor();
        if (m_IsOpenCompleteRq && IsOpen())
        {
            m_IsOpenCompleteRq = false;
            Speak();
        }
        // HasSpoken also moves the text on, so it has to come last: no text runs while the dialog
        // is closed or after the handover.
        if (!m_SetCallback && !IsClose() && HasSpoken())
            ShowHelpOrGoOn();
        // Pictures go only when the dialog has vanished; clearing them in Leave would empty it in
        // full view.
        if (m_ReleaseSpriteRq && IsClose())
        {
            m_ReleaseSpriteRq = false;
            ClearPictures();
        }
    }

    void Tap() => tap?.Invoke();

    void Skip()
    {
        // For a person with special help, taps don't hurry the greeting.
        if (!m_IsOpenSpecialHelpDialog)
            m_Skip = true;
    }

    void Leave(bool isFadeIn)
    {
        m_ReleaseSpriteRq = m_ClickLock = true;
        // With tap empty, further taps during the closing neither skip text nor reach the owner.
        tap = null;
        SA.m_SoundManagerCtrl.StopVoice(m_CharaVoiceId);
        FadeParticlesTo(PARTICLE_DISABLE_COLOR);
        SetBGFade(isFadeIn);
    }

    void LoadVoice(string charaId)
    {
        SA.m_SoundManagerCtrl.UnloadByCategory(CATEGORY.VOICE);
        SA.m_SoundManagerCtrl.LoadOutgameVoice(NEW_CHARA_VOICE_KEY, charaId);
    }

    void Greet(chara_mast_VO person)
    {
        // Emptied first because the dialog is reused. A person without a matching row keeps the
        // empty id and m_OpenMessage false, so Speak is silent and HasSpoken looks only at the
        // open state. Of several matching rows, the last one's text stays.
        m_CharaVoiceId = "";
        foreach (var line in chara_voice_mast_Proxy.Get_chara_voice_mast_VOs_From_chara_id(person.chara_id))
            if (line.voice_id == OutGameConst.newCharaEntryVoiceKey)
            {
                m_CharaVoiceId = line.voice_id;
                OpenMessage(line.message);
            }
    }

    void OpenMessage(string message)
    {
        m_MessageCtrl.mfClearMessageAll();
        var lines = OutGameUtility.ParseMessage(message);
        // The three indexes need at least three entries from ParseMessage.
        m_MessageCtrl.SetMessage(lines[0], lines[1], lines[2], null);
        m_MessageCtrl.MessageOpen();
        m_OpenMessage = true;
    }

    void Speak()
    {
        // Greet stores an id only when it equals this key, so playing by key here and stopping by
        // id in Leave concern the same voice.
        if (m_CharaVoiceId.Length > 0)
            SA.m_SoundManagerCtrl.PlayVoice(OutGameConst.newCharaEntryVoiceKey, 1f, 1f);
    }

    /// <summary>Who has no greeting has said it as soon as the dialog is open.</summary>
    bool HasSpoken()
    {
        if (!m_OpenMessage)
            return IsOpen() || IsGachaOpen();
        m_MessageCtrl.UpdateTextSending(m_Skip);
        return !m_MessageCtrl.isPlay;
    }

    void PrepareHelp(string charaId)
    {
        // Set first, since IsHelpNeeded reads it.
        m_IsOpenSpecialHelpDialog = CharaProxy.IsOpenSpecialCharaDialog(charaId);
        if (!IsHelpNeeded)
            return;
        m_IsOpenedSpecialCharaHelpDialog = false;
        m_SpecialCharaChangeHelpCtrl.Node.Active = true;
        // Loads the pages anew for each such person; IsSpecialCharacterLoadComplete reports when
        // they are here.
        m_SpecialCharaChangeHelpCtrl.Init(m_SpecialCharaChangeHelpCtrl.CloseRq, true);
    }

    void ShowHelpOrGoOn()
    {
        // Called each frame until the handover. With help, nothing happens while a voice plays,
        // then the pages open once, then nothing happens until they are closed, and only then can
        // a tap reach the owner. Without help, the first call hands over.
        if (IsHelpNeeded && !m_IsOpenedSpecialCharaHelpDialog)
        {
            if (SA.m_SoundManagerCtrl.IsPlayingAnyVoice())
                return;
            m_IsOpenedSpecialCharaHelpDialog = true;
            m_SpecialCharaChangeHelpCtrl.OpenRq();
        }
        else if (!IsHelpNeeded || m_SpecialCharaChangeHelpCtrl.IsClose())
        {
            m_SetCallback = true;
            tap = m_OnNextButtonCallback;
        }
    }
}
