/*
 * Holds the parts and the mode that a login bonus scene is built from, with the steps that don't
 * depend on which sheet comes next. Run sets the mode to START, the derived scene's Update carries
 * it on from frame to frame, and IsClose tells when it has reached its end. SetNavigationCharacter
 * and CreateEmote prepare the companion. DestroyAll takes the screen parts down and empties the
 * stored bonus, so later steps must not rely on either.
 */
namespace Tomoshibi;

/// <summary>What every scene with a login bonus has: the companion, the sheet, the message, the background and the tap that goes on.</summary>
public abstract class SQ_LoginBonusBase : Component
{
    /// <summary>
    /// As a rule an INIT mode does its work once and moves on, and the LOOP mode after it is tested
    /// each frame until that work is over. BANNER_LOAD_ERROR_DIALOG_LOOP has no step in Update: the
    /// scene rests there until the dialog's callback changes the mode.
    /// </summary>
    public enum MODE
    {
        NONE,
        START,
        DAILY_LOGIN_API_INIT, DAILY_LOGIN_API_LOOP,
        LAYER_CREATE_INIT, LAYER_CREATE_LOOP,
        BANNER_LOAD_ERROR_DIALOG_LISTCHECK, BANNER_LOAD_ERROR_DIALOG_OPEN, BANNER_LOAD_ERROR_DIALOG_LOOP,
        UI_CREATE_INIT, UI_CREATE_LOOP,
        EMOTE_CREATE_INIT, EMOTE_CREATE_LOOP,
        COMEBACK_CAMPAIGN_OPEN_INIT, COMEBACK_CAMPAIGN_OPEN_LOOP,
        UI_OPEN_INIT, UI_OPEN_LOOP,
        CAMPAIGN_OPEN_INIT, CAMPAIGN_OPEN_LOOP,
        PARALLEL_LOGIN_BONUS_UI_LOAD_INIT, PARALELLE_LOGIN_BONUS_UI_LOAD_LOOP,
        PARALLEL_LOGIN_BONUS_UI_OPEN_INIT, PARALLEL_LOGIN_BONUS_UI_OPEN_LOOP,
        LOGIN_BONUS_UI_LOAD_INIT, LOGIN_BONUS_UI_LOAD_LOOP,
        MARK_ANIME_INIT, MARK_ANIME_LOOP,
        MESSAGE_INIT, MESSAGE_LOOP,
        CLICK_INIT, CLICK_LOOP,
        UI_CLOSE_INIT, UI_CLOSE_LOOP,
        CLOSE_INIT, CLOSE_LOOP, CLOSE,
        RETURN_MY_PAGE,
        FADE_IN_INIT, FADE_IN_LOOP,
        WHITE_FADE_IN_INIT, WHITE_FADE_IN_LOOP,
        FADE_OUT_INIT, FADE_OUT_LOOP,
        WHITE_FADE_OUT_INIT, WHITE_FADE_OUT_LOOP,
        ERROR_FINISH,
    }

    /// <summary>Fades and curtains lead on to its <see cref="SceneModes{TMode}.Recover"/> too.</summary>
    protected readonly SceneModes<MODE> m_Mode = new(MODE.ERROR_FINISH);
    /// <summary>
    /// Keeps taps from changing the mode out of turn: the tap handler has to Take it, and the
    /// message step switches it off once a tap may count.
    /// </summary>
    protected readonly ClickLock m_ClickLock = new();
    /// <summary>
    /// Null until CreateEmote has run, so code that runs every frame must test it.
    /// </summary>
    protected EmoteCtrl m_EmoteCtrl = null!;
    [Wired] protected EmoteRenderImageCtrl m_EmoteRenderImageCtrl = null!;
    [Wired] protected LoginBonusUICtrl m_LoginBonusUICtrl = null!;
    [Wired] protected UIBackgroundBase m_BackgroundCtrl = null!;
    [Wired] protected LoginBonusMessageCtrl m_LoginBonusMessageCtrl = null!;
    [Wired] protected LoginBonusScreenButtonCtrl m_ScreenButtonCtrl = null!;

    public void Run() => m_Mode.Change(MODE.START);
    public bool IsClose() => m_Mode.Now is MODE.CLOSE or MODE.RETURN_MY_PAGE;

    public void CloseRq()
    {
        // Locked before the mode changes, so that a tap can't lead from closing back to
        // CLICK_INIT.
        m_ClickLock.IsOn = true;
        m_Mode.Change(MODE.CLOSE_INIT);
    }

    /// <summary>
    /// The null tests come first because isLoaded is asked of the background itself. It turns true
    /// even when the room has no picture, so that doesn't hold the scene up.
    /// </summary>
    public bool IsCompleteCreateUI() =>
        m_LoginBonusUICtrl != null && m_LoginBonusMessageCtrl != null && m_ScreenButtonCtrl != null && m_BackgroundCtrl != null && m_BackgroundCtrl.isLoaded;

    /// <param name="isFrontBackGroundActive">There is no picture before the companion.</param>
    public void SetBackGroundActive(bool isBackGroundActive, bool isParalleBackGroundAcitve, bool isFrontBackGroundActive) =>
        m_BackgroundCtrl.SetBgImageActive(isBackGroundActive, isParalleBackGroundAcitve);

    /// <summary>The sheets of this login are not shown again.</summary>
    protected void DestroyAll()
    {
        // Leaving the scene calls this and OnDestroy calls it again, so each step must bear being
        // repeated.
        MemUtil.SafeDestroy(ref m_LoginBonusUICtrl);
        MemUtil.SafeDestroy(ref m_LoginBonusMessageCtrl);
        MemUtil.SafeDestroy(ref m_ScreenButtonCtrl);
        MemUtil.SafeDestroy(ref m_BackgroundCtrl);
        SVO.user_data.loginBonusVo = new();
    }

    protected override void OnDestroy() => DestroyAll();

    /// <summary>The guide is nobody of the player's, so she wears what she is drawn in.</summary>
    protected void SetNavigationCharacter()
    {
        // One id serves as character and as costume, and the new object replaces whoever was in
        // the shared on_view_chara.
        var id = game_const_mast_Proxy.Get_string("NAVI_CHARA_ID");
        SVO.on_view_chara = new()
        {
            chara_id = id,
            costume_id = id,
            m_chara_mast_VO = chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id),
            m_chara_image_position_mast_VO = chara_image_position_mast_Proxy.Get_chara_image_position_mast_VO_From_chara_id(id),
            m_chara_touch_rect_mast_VOs = chara_touch_rect_mast_Proxy.Get_chara_touch_rect_mast_VOs_From_chara_id(id),
            m_chara_zoom_rect_mast_VOs = chara_zoom_rect_mast_Proxy.Get_chara_zoom_rect_mast_VOs_From_chara_id(id),
            m_chara_voice_mast_VOs = chara_voice_mast_Proxy.Get_chara_voice_mast_VOs_From_chara_id(id),
        };
    }

    protected void CreateEmote()
    {
        // The load is only started here; AwaitCompanion polls IsLoadedFile before it shows her.
        m_EmoteCtrl = m_EmoteRenderImageCtrl.Driver;
        m_EmoteRenderImageCtrl.Init();
        m_EmoteRenderImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_ACCESSORY_LIST_POSITION, 1f);
        m_EmoteCtrl.Init(false);
        m_EmoteCtrl.LoadPSB(null, null);
    }
}
