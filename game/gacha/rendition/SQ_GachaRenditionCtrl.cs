/*
 * Plays one draw as a machine of modes: each Update looks at m_Mode.Now and either does the work
 * of that mode or waits until its guard holds. Awake builds the helpers for prizes, people and
 * extras, which share the same modes and the same draw, so each of them can move the sequence on.
 * Init has to hand over the answer after Awake and before Run, which sets START. From there the
 * path leads through sound and stage loading, the prizes one by one, and the bonus and ceiling
 * lists, until CLOSE_INIT fades the stage and the scene is unloaded.
 */
using static Tomoshibi.SQ_GachaRenditionCtrl.MODE;

namespace Tomoshibi;

/// <summary>
/// One draw on its stage, over the page that made it: the gate opens, whoever answers is met one by one, and all that came hangs there at the end.
/// </summary>
public sealed partial class SQ_GachaRenditionCtrl : BaseSQ
{
    const string NEW_CHARA_VOICE_KEY = "new_chara_voice_key";
    const float BlackTime = 0.2f;

    [Wired] GachaRenditionCtrl m_GachaRenditionCtrl = null!;
    [Wired] Node m_NewCharaEntryDialogParent = null!;

    readonly SceneModes<MODE> m_Mode;
    readonly ClickLock m_ClickLock = new();
    SQ_GachaCtrl m_SQ_GachaCtrl = null!;
    StagedDraw draw = null!;
    RenditionPrizes prizes = null!;
    RenditionPeople people = null!;
    RenditionExtras extras = null!;

    public SQ_GachaRenditionCtrl() => m_Mode = new(ERROR_DIALOG_LOOP, HandleError);

    public static SQ_GachaRenditionCtrl? Instance { get; private set; }

    protected override void Awake()
    {
        // An earlier instance gives up its stage and clears Instance before this one registers, so
        // two stages are not left standing together.
        if (Instance != null)
            Instance.AllDestroyGameObjectAndCtrl();
        Instance = this;
        draw = new(this);
        extras = new(m_Mode, m_ClickLock, draw, m_GachaRenditionCtrl);
        people = new(m_Mode, draw, m_GachaRenditionCtrl, m_NewCharaEntryDialogParent);
        // People must exist before prizes, which takes it as an argument. The result dialog goes
        // in as a lambda because m_SQ_GachaCtrl is still unset here; it is read when the dialog is
        // opened, after Init has filled it.
        prizes = new(m_Mode, m_ClickLock, draw, m_GachaRenditionCtrl, people, () => extras.OpenResultDialog(m_SQ_GachaCtrl));
    }

    protected override void OnDestroy()
    {
        m_Mode.Stop();
        base.OnDestroy();
        OutGameUtility.ReleaseGachaFieldImage();
    }

    /// <summary>Before <see cref="Run"/>.</summary>
    public void Init(SQ_GachaCtrl sq_GachaCtrl, GachaResultResponseVO a_GachaResultResponseVO, GachaButtonType a_GachaButtonType) =>
        (m_SQ_GachaCtrl, draw.m_GachaResultResponseVO, draw.m_GachaButtonType) = (sq_GachaCtrl, a_GachaResultResponseVO, a_GachaButtonType);

    public override void Run()
    {
        SA.m_AndroidBackKeyCtrl.PushDummyCallback();
        m_Mode.Change(START);
        SA.m_HadoopLogManager.Add("GACHA_RENDITION_START");
    }

    /// <summary>Nothing is missing when the curtain rises.</summary>
    public bool IsLoadCompleted() => m_GachaRenditionCtrl.IsLoadCompleted() && m_GachaRenditionCtrl.IsFieldLoadAlready();
    /// <summary>
    /// Update has no case for these three modes, so the machine rests in them until somebody else
    /// changes the mode.
    /// </summary>
    public override bool IsClose() => m_Mode.Now is CLOSE or MY_PAGE_LOOP or ERROR_FINISH;
    public void ModeChange(MODE mode) => m_Mode.Change(mode);

    public override void CloseRq()
    {
        // Steps that are still due go first; one that fired after CLOSE_INIT could change the mode
        // and break off the closing.
        draw.ForgetSteps();
        m_Mode.Change(CLOSE_INIT);
    }

    public override void HandleError(string responceCode) => m_Mode.HandleError(responceCode, CLOSE_INIT, () => m_Mode.Change(ERROR_FINISH));

    /// <summary>What the last tap does.</summary>
    public void SetGachaRenditionFinishCallback(Action? callback) => extras.SetGachaRenditionFinishCallback(callback);

    public void CloseGachaRenditionResultToBonusCallback() => extras.CloseGachaRenditionResultToBonusCallback();

    /// <summary>A stage that a long list has hidden goes dark too, and tells so.</summary>
    public void FadeInRendition(Action? onFinished)
    {
        m_GachaRenditionCtrl.Node.Active = true;
        m_GachaRenditionCtrl.FadeRq(false, BlackTime, onFinished, true);
        m_GachaRenditionCtrl.PrizeNameFadeOutRq();
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        if (m_GachaRenditionCtrl != null)
            Destroy(m_GachaRenditionCtrl.Node);
        // Only the registered instance clears the reference, so a late call on a replaced one
        // leaves its successor in place.
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    protected override void Update()
    {
        // At most one case runs in a frame. A mode whose guard fails matches nothing and is tried
        // again in the next frame; a mode without a case, such as CLICK_WAIT_LOOP, waits for a tap
        // or a callback to change it.
        switch (m_Mode.Now)
        {
            case START: Begin(); break;
            case SOUND_DATA_LOAD_INIT: LoadVoice(); break;
            case SOUND_DATA_LOAD_LOOP when !SA.m_SoundManagerCtrl.m_IsLoading: m_Mode.Change(DATA_LOAD_INIT); break;
            case DATA_LOAD_INIT: SetStage(); break;
            case DATA_LOAD_LOOP when m_GachaRenditionCtrl.IsFieldLoadAlready(): m_Mode.Change(UI_OPEN_INIT); break;

            case UI_OPEN_INIT: prizes.AwaitStart(); break;
            case UI_OPEN_LOOP when SA.m_CommonCanvasCtrl.IsFade2DOut(): m_Mode.Change(CLICK_WAIT_INIT); break;
            case OPEN_RENDITION_INIT: prizes.OpenDoors(); break;
            case OPEN_RENDITION_LOOP when m_GachaRenditionCtrl.RenditionIsOpen(): m_Mode.Change(ITEM_SUMMON_ZOOM_IN_INIT); break;
            // The loop over the prizes enters here: from the opened gate for the first one, and
            // from NEXT_RENDITION_LOOP, once the former prize has faded, for those after it.
            case ITEM_SUMMON_ZOOM_IN_INIT: prizes.Summon(); break;
            case ITEM_SUMMON_ZOOM_IN_LOOP when m_GachaRenditionCtrl.RenditionIsSummonZoomIn() && m_GachaRenditionCtrl.IsShowItemComplete:
                m_Mode.Change(ITEM_SUMMON_ZOOM_OUT_INIT);
                break;
            case ITEM_SUMMON_ZOOM_OUT_INIT: prizes.Present(); break;
            case NEXT_RENDITION_INIT: prizes.ClearStage(); break;
            case NEXT_RENDITION_LOOP when m_GachaRenditionCtrl.IsPrizeFadeOut(): m_Mode.Change(ITEM_SUMMON_ZOOM_IN_INIT); break;

            case NEW_CHARA_ENTRY_INIT: people.LoadNewCharaEntryDialog(); break;
            case NEW_CHARA_ENTRY_WAIT_INIT when m_GachaRenditionCtrl.IsShowItemComplete: people.ShowName(NEW_CHARA_ENTRY_WAIT_LOOP); break;
            case CHARA_RANK_UP_INIT: people.LoadCharaRankUpDialog(); break;
            case CHARA_RANK_UP_WAIT_INIT: people.ShowName(CHARA_RANK_UP_WAIT_LOOP); break;
            // The guard holds for both modes: neither goes on before the name has faded in.
            case NEW_CHARA_ENTRY_WAIT_LOOP or CHARA_RANK_UP_WAIT_LOOP when m_GachaRenditionCtrl.IsPrizeNameFadeIn(): prizes.GoOnFromDialog(); break;

            // Both extra lists come back to this mode once they are open, so extras.Check decides
            // anew after each list what is still to follow.
            case CHECK_AFTER_RESULT_REWARDS: extras.Check(); break;
            // CloseList and IsListClosed must get the same hidesStock, so that the wait looks for
            // the kind of closing that was asked for. The old icons are cleared only after it,
            // when the list is out of sight.
            case BONUS_CLOSE_RESULT_INIT: extras.CloseList(BONUS_CLOSE_RESULT_LOOP, hidesStock: false); break;
            case BONUS_CLOSE_RESULT_LOOP when extras.IsListClosed(hidesStock: false): extras.ClearList(SET_BONUS_ICON_INIT); break;
            case SET_BONUS_ICON_INIT: extras.MakeBonus(); break;
            case SET_BONUS_ICON_LOOP when extras.IsListLoaded: m_Mode.Change(OPEN_BONUS_RESULT_INIT); break;
            case OPEN_BONUS_RESULT_INIT: extras.OpenBonus(); break;
            case CEILING_CLOSE_RESULT_INIT: extras.CloseList(CEILING_CLOSE_RESULT_LOOP, hidesStock: true); break;
            case CEILING_CLOSE_RESULT_LOOP when extras.IsListClosed(hidesStock: true): extras.ClearList(SET_CEILING_ICON_INIT); break;
            case SET_CEILING_ICON_INIT: extras.MakeCeiling(); break;
            case SET_CEILING_ICON_LOOP when extras.IsListLoaded: m_Mode.Change(CEILING_RENDITION_ANIM_INIT); break;
            case CEILING_RENDITION_ANIM_INIT: extras.PlayCeiling(); break;
            case OPEN_CEILING_RESULT_INIT: extras.OpenCeiling(); break;
            case OPEN_BONUS_RESULT_LOOP or OPEN_CEILING_RESULT_LOOP when extras.IsListOpen: m_Mode.Change(CHECK_AFTER_RESULT_REWARDS); break;

            case CLOSE_INIT: Close(); break;
            case CLOSE_LOOP: Leave(); break;
            case CLICK_WAIT_INIT:
                // The lock is released only on this way into CLICK_WAIT_LOOP. Close and Leave go
                // to that mode directly and leave the lock as it is.
                m_ClickLock.IsOn = false;
                m_Mode.Change(CLICK_WAIT_LOOP);
                break;
        }
    }

    void Begin()
    {
        // START is repeated every frame until the fade is in, so sound that begins in the meantime
        // is stopped as well.
        SA.m_SoundManagerCtrl.StopAllBGM();
        SA.m_SoundManagerCtrl.StopAllVoice();
        if (SA.m_CommonCanvasCtrl.IsFade2DIn())
            m_Mode.Change(SOUND_DATA_LOAD_INIT);
    }

    /// <summary>Whoever is met first speaks without a wait; the others are fetched when they come.</summary>
    void LoadVoice()
    {
        // The mode changes before the search, so a draw without a newcomer can return early and
        // still pass through the loading loop.
        m_Mode.Change(SOUND_DATA_LOAD_LOOP);
        // Takes the first new person in the order of the draw. With an accessory, a known person,
        // new A and new B, the voice of A is loaded.
        if (draw.Prizes.Find(static prize => prize is CharaRewardVO { isNew: true }) is not { } newcomer)
            return;
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
        SA.m_SoundManagerCtrl.LoadOutgameVoice(NEW_CHARA_VOICE_KEY, newcomer.m_RewardId);
    }

    /// <summary>The list is built before the first prize is seen, so that all that came is marked whatever happens meanwhile.</summary>
    void SetStage()
    {
        GachaRenditionResultCtrl.Instance!.Make(draw.m_GachaResultResponseVO);
        m_GachaRenditionCtrl.Node.Active = true;
        // Each rarity is passed once, however many prizes have it; a prize that no table knows
        // counts as rarity 0.
        m_GachaRenditionCtrl.Init(draw.m_GachaButtonType, [.. draw.Prizes.Select(StagedDraw.GetRewardRarity).Distinct()],
            draw.m_GachaResultResponseVO.HasCeilingReward());
        m_Mode.Change(DATA_LOAD_LOOP);
    }

    void Close()
    {
        // Leaves CLOSE_INIT at once, or the next frame would start the fade again. It has to
        // happen before the fade is asked for, so that a callback that comes immediately is not
        // overwritten.
        m_Mode.Change(CLICK_WAIT_LOOP);
        FadeInRendition(() => m_Mode.Change(CLOSE_LOOP));
    }

    void Leave()
    {
        // Parks the machine so that the unloading is asked for once and not in each frame until
        // the scene is gone.
        m_Mode.Change(CLICK_WAIT_LOOP);
        SA.m_SQManager.Unload(SQ.GACHA_RENDITION);
    }
}
