/*
 * Runs the race overlay of a battle. Awake fetches the fixed texts; Init then hangs the overlay
 * into the battle's display, lays a face panel over the own racer and over the active switch
 * buttons, and sets up the team's coin total. After that Update announces the time limit and
 * redraws the running total, while OnCoin and OnGoal bring in what happens in the race. Captions
 * leave through the PlayRq methods, which choose the line, the style and whether a caption may be
 * dropped. State is read through SQ_BattleCtrl.Instance, so Init needs a battle that already has
 * its player.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>What a race shows over the battle: captions, the course, everybody's coins.</summary>
public sealed class BattlePvpUICtrl : Component
{
    [Wired] BattlePvpUITelopView m_PvpTelop = null!;
    [Wired] BattlePvpUIMiniMapView m_MiniMap = null!;
    [Wired] BattleUICharacterPvp m_CharacterFaceUIPrefab = null!, m_FriendCharacterFaceUIPrefab = null!;
    /// <summary>In the order of <see cref="PVP_ITEM_TYPE"/>; the first is the super skill's own.</summary>
    [Wired] Sprite[] m_PvpItemIcons = [];
    [Wired(Optional = true)] Vector2 m_NpcIconPos = new(21.5f, 46f);
    [Wired] BattlePvpUIPlayerArrow m_PlayerArrow = null!;
    [Wired] Node m_TotalCoinGroup = null!;
    [Wired] Text m_TotalCoinText = null!, m_TotalCoinLeft = null!, m_TotalCoinCenter = null!, m_TotalCoinRight = null!;
    [Wired(Optional = true)] Animator? m_MaxCoinFrameLight;

    string m_GoalTelopText = "", m_TimeLimitTelopText = "", m_WarpTelopText = "", m_FriendWarpTelopText = "";
    BattleUICharacterPvp m_CharacterFace = null!;
    BattleUICharacterPvp?[] m_CharacterSwitchButton = [];
    /// <summary>
    /// Set with the time limit caption and cleared by Init, so the caption is asked for at most
    /// once per Init although Update checks the time on each run.
    /// </summary>
    bool m_IsTimeLimitAnnounce;
    readonly BattlePvpUIItemButtonView m_PvpItemButtonCtrl = new();
    readonly BattlePvpCoinCounter m_CoinCounter = new();

    public BattlePvpUITelopView PvpTelop => m_PvpTelop;
    public BattlePvpUIMiniMapView MiniMap => m_MiniMap;
    public Sprite[] PvpItemIcons => m_PvpItemIcons;
    public BattleUICharacterPvp CharacterFace => m_CharacterFace;
    /// <summary>One for each switch button of the display; null where it has nobody.</summary>
    public BattleUICharacterPvp?[] CharacterSwitchButton => m_CharacterSwitchButton;
    public BattlePvpUIItemButtonView PvpItemButtonCtrl => m_PvpItemButtonCtrl;
    public BattlePvpUIPlayerArrow PlayerArrow => m_PlayerArrow;
    public Node TotalCoinGroup => m_TotalCoinGroup;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    protected override void Awake()
    {
        m_GoalTelopText = text_mast_Proxy.Get_string("OSD_GOAL_TELOP");
        m_TimeLimitTelopText = text_mast_Proxy.Get_string("OSD_TIME_LIMIT_ANNOUNCE");
        m_WarpTelopText = text_mast_Proxy.Get_string("OSD_WARP_ANNOUNCE");
        m_FriendWarpTelopText = text_mast_Proxy.Get_string("OSD_FRIEND_WARP_ANNOUNCE");
        m_TotalCoinText.Value = text_mast_Proxy.Get_string("OSD_BATTLE_COIN_TOTAL");
        m_TotalCoinCenter.Value = "/";
    }

    public void Init(Node _parent, BattleUI _ui)
    {
        Node.SetParent(_parent, keepWorldPlace: false);
        m_IsTimeLimitAnnounce = false;
        var above = _ui.ShowDataEnemyBuff.Node;
        // The parent has to change first, because a sibling index counts within the parent. The
        // map then stands right after the enemy buff display.
        m_MiniMap.Node.SetParent(above.Parent, keepWorldPlace: false);
        m_MiniMap.Node.SiblingIndex = above.SiblingIndex + 1;
        m_PvpItemButtonCtrl.Init(this, _ui.SuperSkilllButton);

        m_CharacterFace = Node.Copy(m_CharacterFaceUIPrefab.Node, _ui.CharacterFace.Node).Get<BattleUICharacterPvp>()!;
        m_CharacterFace.Init(Battle.Player!.PvpCtrl);
        m_CharacterSwitchButton = Array.ConvertAll(_ui.CharacterSwitchButtons, FaceFor);

        m_TotalCoinGroup.Active = Battle.IsOsdCoop;
        if (Battle.IsOsdCoop)
        {
            // The limit is written here alone, as DrawTotalCoin redraws just the left number. That
            // number comes from the counter, so the counter is set up before the first drawing.
            m_TotalCoinRight.Value = Battle.PvpManager!.TotalLimitCoin.ToString(CultureInfo.InvariantCulture);
            m_CoinCounter.Init(Battle.PvpManager.TotalCoin);
            DrawTotalCoin();
        }
        UpdateCoinFrame();
    }

    BattleUICharacterPvp? FaceFor(BattleUICharacterSwitchButton button)
    {
        // A button that is switched off gets null instead of being left out, which keeps the array
        // in step with the buttons; OnGoal skips these gaps.
        if (!button.Node.Active)
            return null;
        button.SetNpcIconPos(m_NpcIconPos);
        var face = Node.Copy(m_FriendCharacterFaceUIPrefab.Node, button.Node).Get<BattleUICharacterPvp>()!;
        face.Init(button.Player!.PvpCtrl);
        return face;
    }

    protected override void Update()
    {
        // Battle hides a missing instance behind its null-forgiving mark, and the steps below use
        // it unchecked.
        if (SQ_BattleCtrl.Instance == null)
            return;
        if (!m_IsTimeLimitAnnounce && Battle.Map.CurrentMapParam.Alive() is { } map)
        {
            var left = map.LimitTime - Battle.Map.GameTime;
            // A time with a fraction is moved up by one before it is compared, a whole one is not.
            // With a GoalLimitTime of 30, 30.4 seconds left give 31.4 against 31 and nothing
            // happens, while 30.0 and 29.9 (as 30.9) both set off the caption.
            if ((left % 1f > 0f ? left + 1f : left) < Battle.PvpManager!.GoalLimitTime + 1f)
            {
                PlayRqTimeLimitTelop();
                m_IsTimeLimitAnnounce = true;
            }
        }
        if (Battle.IsOsdCoop && m_CoinCounter.Update())
            DrawTotalCoin();
    }

    /// <summary>Somebody's coins have changed.</summary>
    public void OnCoin(BattlePlayer _target)
    {
        if (!Battle.IsOsdCoop)
            return;
        // This sets just the number to run to; Update redraws the text. The light below goes by
        // the manager's real total, so it can come on before the shown number has reached the
        // limit.
        m_CoinCounter.Set(Battle.PvpManager!.TotalCoin);
        UpdateCoinFrame();
    }

    public void OnGoal(BattlePlayer _target)
    {
        Battle.Map.PvpMapCtrl?.PlayGoalEffect();
        // The own arrival shows as an icon on the own face and ends here; the caption with the
        // name is for the arrival of somebody else.
        if (_target == Battle.Player)
        {
            m_CharacterFace.SetPvpGoalIcon(true);
            return;
        }
        foreach (var face in m_CharacterSwitchButton)
            if (face != null && face.PvpPlayer == _target.PvpCtrl)
                face.SetPvpGoalIcon(true);
        PlayRqTelop(string.Format(CultureInfo.InvariantCulture, m_GoalTelopText, _target.MiniHpName),
            BattlePvpUITelopView.PLAY_TYPE.STACK, BattlePvpUITelopContent.TEXT_TYPE.DEFAULT);
    }

    public void PlayRqTelop(string _text, BattlePvpUITelopView.PLAY_TYPE _playType, BattlePvpUITelopContent.TEXT_TYPE _textType) =>
        m_PvpTelop.PlayRq(_text, null, _playType, _textType, false);
    /// <summary>
    /// The last argument lets the view drop this caption if the race has been cleared by the time
    /// its turn comes.
    /// </summary>
    public void PlayRqTimeLimitTelop() =>
        m_PvpTelop.PlayRq(m_TimeLimitTelopText, null, BattlePvpUITelopView.PLAY_TYPE.STACK, BattlePvpUITelopContent.TEXT_TYPE.TIME_LIMIT, true);
    /// <summary>
    /// Warp captions carry a number and use the overwriting line, so a newer number replaces the
    /// older one at once instead of queueing behind it.
    /// </summary>
    public void PlayRqWarpTelop(int _num) =>
        m_PvpTelop.PlayRq(m_WarpTelopText, _num, BattlePvpUITelopView.PLAY_TYPE.OVERWRITE, BattlePvpUITelopContent.TEXT_TYPE.WARP, false);
    public void PlayRqFriendWarpTelop(int _num) =>
        m_PvpTelop.PlayRq(m_FriendWarpTelopText, _num, BattlePvpUITelopView.PLAY_TYPE.OVERWRITE, BattlePvpUITelopContent.TEXT_TYPE.WARP, false);

    public void DrawTotalCoin()
    {
        if (Battle.IsOsdCoop)
            m_TotalCoinLeft.Value = m_CoinCounter.DrawCoinNum.ToString(CultureInfo.InvariantCulture);
    }

    public void UpdateCoinFrame()
    {
        if (m_MaxCoinFrameLight == null)
            return;
        // Outside a race run together isFull is false before the manager is touched, so the frame
        // light goes out there.
        var isFull = Battle.IsOsdCoop && Battle.PvpManager!.TotalCoin >= Battle.PvpManager.TotalLimitCoin;
        m_MaxCoinFrameLight.Node.Active = isFull;
        if (isFull)
            BattleUtili.SetAnimTimeForButtonLight(m_MaxCoinFrameLight);
    }
}
