/*
 * Init fills the page from one gacha group, in one pass: it asks for the picture, then sets the
 * ceiling, the toy, the step and box signs, the buttons, the count of spins left and the closing
 * time. GachaGroupVO is null before that, and Update then has nothing to check. Afterwards Update
 * compares the group's times with the server's clock until IsUpdateGacha goes up, and Init takes
 * it down again. Places that depend on the screen are corrected once, in Awake, before a group is
 * known.
 */
namespace Tomoshibi;

/// <summary>The page of one gacha: its picture, its buttons, and all that counts there.</summary>
public sealed partial class GachaContent : BaseUI
{
    const float IPHONEX_GACHA_BUTTON_GRID_POSY_OFFSET = 22f, IPHONEX_GACHA_CEILING_POSY_OFFSET = -15f, IPADPRO_GACHA_CONTENT_IMAGE_POSY_OFFSET = -10f;
    /// <summary>The end of a day is told as its last minute.</summary>
    static readonly TimeSpan lastMinute = TimeSpan.FromMinutes(1);

    [Wired] LoadingBannerCtrl m_ContentCharaImageLoader = null!;
    [Wired] CanvasGroup m_CharaCanvasGroup = null!;
    [Wired] List<Text> m_GoldCurrencyText = [], m_SilverCurrencyText = [], m_TicketCurrencyText = [];
    [Wired] Node m_RemainSpinParent = null!, m_GachaStepInfoObject = null!, m_GachaBoxInfoObject = null!;
    [Wired] Text m_RemainSpinText = null!;
    [Wired] GachaCeilingCtrl m_GachaCeilingCtrl = null!;
    [Wired(Optional = true)] Text? m_GachaOpenPeriodText;
    [Wired(Optional = true)] Material? m_UIHorizontalAlphaGradation;
    [Wired] GachaMiniCharaCtrl m_MiniCharaCtrl = null!;

    Action<GachaGroupVO, GachaButtonStruct, bool>? m_GachaButtonCallBack;
    /// <summary>
    /// Goes up through ClickLockGachaButton and down in Init, so a locked page is free again as
    /// soon as it is filled anew.
    /// </summary>
    bool m_ClickLockGachaButton;

    public CanvasGroup CharaCanvasGroup => m_CharaCanvasGroup;
    public GachaGroupVO? GachaGroupVO { get; private set; }
    /// <summary>
    /// Tells whether Init has given the page a group. The state of the picture loader isn't asked,
    /// so this can be true while the picture is still on its way.
    /// </summary>
    public bool IsGachaImageLoadCompleted => GachaGroupVO is not null;
    /// <summary>What the page shows has ended meanwhile, or can be had again.</summary>
    public bool IsUpdateGacha { get; private set; }

    protected override void Awake()
    {
        base.Awake();
        Name(m_GoldCurrencyText, "CURRENCY_GOLD_NAME");
        Name(m_SilverCurrencyText, "CURRENCY_SILVER_NAME");
        Name(m_TicketCurrencyText, "CURRENCY_GACHA_TICKET_NAME");
        if (SVO.IsIphoneX())
            FitToLongScreen();

        static void Name(List<Text> labels, [TextKey] string key) => labels.ForEach(label => label.Value = text_mast_Proxy.Get_string(key));
    }

    protected override void Update()
    {
        base.Update();
        // Two cases raise the flag. Either the gacha has reached its end, or its spins were used
        // up and their reset time has come. With max_time 10, ten used spins and a past reset time
        // raise it, nine used spins don't. A max_time of 0 means no limit, so the second case
        // can't occur.
        if (GachaGroupVO is { } group && !IsUpdateGacha)
            IsUpdateGacha = IsOver(group.publish_todt) || group.term_times >= group.max_time && group.max_time > 0 && IsOver(group.term_reset_time);

        // A time of 0 stands for none set and is never over; without this test such a gacha would
        // count as ended at once.
        static bool IsOver(long time) => time > 0 && TimeUtil.GetRemainTimeFromServerTime(time) <= TimeSpan.Zero;
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
        if (MiniCharaManagerCtrl.Instance != null)
            MiniCharaManagerCtrl.Instance.ReturnAll();
    }

    public void Init(GachaGroupVO a_GachaGroupVO, GachaBoxResponseVO? boxResponseVO)
    {
        IsUpdateGacha = m_ClickLockGachaButton = false;
        GachaGroupVO = a_GachaGroupVO;
        m_ContentCharaImageLoader.Load(SVO.m_GlimmetAssetBaseUrl + a_GachaGroupVO.top_image_url, a_GachaGroupVO.gacha_control_id);
        // A ceil_count of 0 means no ceiling: its display is hidden and keeps its old contents, as
        // its Init is left out.
        m_GachaCeilingCtrl.Node.Active = a_GachaGroupVO.ceil_count != 0;
        if (a_GachaGroupVO.ceil_count != 0)
            m_GachaCeilingCtrl.Init(a_GachaGroupVO);
        // A group without a present step gives an empty id, which the toy takes as a wish to show
        // nothing.
        m_MiniCharaCtrl.InitMiniChara(a_GachaGroupVO.nowStepGacha?.presented_mini_chara_id ?? "", a_GachaGroupVO.show_mini_chara);
        m_GachaStepInfoObject.Active = !a_GachaGroupVO.IsBox && a_GachaGroupVO.nowStepGacha is { step_disp: true };
        m_GachaBoxInfoObject.Active = boxResponseVO is not null;
        MakeGachaButtons(boxResponseVO);
        SetRemainSpinCount(a_GachaGroupVO);
        SetupOpenTimePeriod();
    }

    public void SetGachaButtonCallBack(Action<GachaGroupVO, GachaButtonStruct, bool> callback) => m_GachaButtonCallBack = callback;
    /// <summary>Until the next page.</summary>
    public void ClickLockGachaButton() => m_ClickLockGachaButton = true;

    public void SetCeilingSubstractionAnimation(int spinCnt, Action? callback)
    {
        m_GachaCeilingCtrl.ReduceCeilingInfoNum(spinCnt);
        m_GachaCeilingCtrl.StartReduceAnimation(callback);
    }

    /// <summary>Counted in presses where each brings many.</summary>
    void SetRemainSpinCount(GachaGroupVO group)
    {
        var step = group.nowStepGacha;
        // The first fitting case wins, so a box never shows a limit here. Where a press brings
        // many, spins are turned into presses by whole division: with times_n 10, term_times 20
        // and max_time 50 it is 2 used of 5, and the text gets 3 and 5. Without a limit on the
        // group, a fixed step can bring its own.
        var (used, limit) = group switch
        {
            { IsBox: true } => (0, 0),
            { max_time: > 0 } when step is { times_n: > 0 }
                && IsMakePaidManySpinButtonOnly() => (group.term_times / step.times_n, group.max_time / step.times_n),
            { max_time: > 0 } => (group.term_times, group.max_time),
            _ when step is { k_gacha_max_time: >= 1, isFixedGacha: true } => (step.k_term_times, step.k_gacha_max_time),
            _ => (0, 0),
        };
        // A limit of 0 hides the whole sign, so the text written next isn't seen.
        m_RemainSpinParent.Active = limit > 0;
        m_RemainSpinText.Value = text_mast_Proxy.Format("GACHA_SPIN_LIMIT_COUNT", limit - used, limit);
    }

    void SetupOpenTimePeriod()
    {
        if (m_GachaOpenPeriodText == null)
            return;
        m_GachaOpenPeriodText.Node.Active = GachaGroupVO!.term_display;
        // The end is turned from UTC into the zone of the clock before the minute is taken off, so
        // that the day is right too: an end at 00:00 on 1 May is told as 30 April, 23:59.
        var end = TimeZoneInfo.ConvertTimeFromUtc(TimeUtil.UnixTimeToDateTime(GachaGroupVO.publish_todt), Clock.Zone) - lastMinute;
        m_GachaOpenPeriodText.Value = text_mast_Proxy.Format("GACHA_OPEN_PERIOD", end.Year, end.Month, end.Day,
            OutGameUtility.GetDayOfWeek(end.DayOfWeek, text_mast_Proxy.Get_string("DAY_OF_WEEK")), end.Hour, end.Minute);
    }

    /// <summary>
    /// The offsets are added to the places the nodes have now, so a second call would move them
    /// further. Awake calls it once.
    /// </summary>
    void FitToLongScreen()
    {
        var picture = m_ContentCharaImageLoader.Node;
        // At 4 to 3 only the picture moves; scale, material, buttons and ceiling stay as laid out.
        if (SVO.GetScreenAspect() == SVO.ScreenAspect.Ratio4To3)
        {
            picture.LocalPosition += new Vector3(0f, IPADPRO_GACHA_CONTENT_IMAGE_POSY_OFFSET, 0f);
            return;
        }
        picture.LocalScale = CommonCanvasCtrl.IPHONEX_DIALOG_SCALE;
        m_ContentCharaImageLoader.Image.Material = m_UIHorizontalAlphaGradation;
        m_GachaButtonGridsParent.LocalPosition += new Vector3(0f, IPHONEX_GACHA_BUTTON_GRID_POSY_OFFSET, 0f);
        m_GachaCeilingCtrl.Node.LocalPosition += new Vector3(0f, IPHONEX_GACHA_CEILING_POSY_OFFSET, 0f);
    }
}
