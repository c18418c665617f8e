/*
 * Keeps the signs that float over one character, such as gauge, level, name, award and buffs, and
 * moves them clear of those of others. Init binds the character and leaves the gauge hidden; Show
 * starts a countdown that UpdateManual runs down until the gauge goes. UpdatePos puts the node
 * over the character on the canvas, and MakeRoom compares that place with the signs already in the
 * list, so it has to come after UpdatePos. Only m_Signs is shifted, which leaves the node's own
 * position as a steady base for the comparison.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Floats over somebody's head: health for a while after a blow, buffs, a name.</summary>
public sealed class BattleUIMiniHp : Component
{
    /// <summary>In canvas units: between two, how much is free before one comes down again, how far up one goes, and how fast in a second.</summary>
    const float Gap = 3f, Spare = 20f, Highest = 170f, Pace = 320f;
    const float GaugeHeight = 10f, TextHeight = 22f, LimitHeight = 34f;
    /// <summary>So many seconds the raised signs wait, once there is room below, before they sink.</summary>
    const float Patience = 0.5f;

    [Wired] public BattleUICharacterHp m_HpGauge = null!;
    [Wired] public BattleUIBuff m_Buff = null!;
    [Wired] Text m_PlayerName = null!, m_Lv = null!, m_LvNum = null!;
    [Wired] float m_ShowTime;
    [Wired(Optional = true)] Text? m_ContinueLimit;
    [Wired(Optional = true)] Node? m_BalloonObjectRoot;
    [Wired(Optional = true)] BattleAwardDisplayCtrl? m_AwardDisplayCtrl;

    /// <summary>All that is drawn: it moves aside while the panel keeps its place.</summary>
    [Wired] Node m_Signs = null!;

    BattleCharacterBase m_Character = null!;
    float m_ViewTime;
    Vector3 m_DispOffset;
    BalloonPopupCtrl? m_BalloonPopupCtrl;
    BattlePvpUIPlayerArrow? m_Arrow;
    /// <summary>
    /// The extents are measured from the node, with low equal to high when nothing is drawn. raised
    /// is the height aimed at, which the others compare with, while m_Signs slides towards it.
    /// </summary>
    float halfWidth, low, high, raised, freeTime;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public void Init(BattleCharacterBase character)
    {
        m_Character = character;
        m_HpGauge.Init(character);
        SetActive(false);
        var arrow = Battle.IsOsd && character.CharacterType == BattleCharacterBase.CHARACTER_TYPE.PLAYER
            && Battle.PvpUICtrl.Alive() is { } race ? race.PlayerArrow : null;
        if (arrow != null)
        {
            arrow.Node.SetParent(Node, keepWorldPlace: false);
            arrow.Node.MoveToBack();
        }
        m_Arrow = arrow;
        m_Buff.Init(character, arrow);
        m_PlayerName.Value = character.MiniHpName ?? "";
        m_PlayerName.Node.Active = !string.IsNullOrEmpty(character.MiniHpName);
        var hasLevel = character is BattleEnemy { Level: >= 1 } && !Battle.IsOsd;
        m_LvNum.Value = hasLevel ? character.Level.ToString(CultureInfo.InvariantCulture) : "";
        m_Lv.Value = hasLevel ? text_mast_Proxy.Get_string("BATTLE_TEXT_MINI_HP_LV") : "";
        // The caption stands one text width to the left of the number, so the number has to be set
        // first: 40 units wide at x 100 puts it at 60.
        if (hasLevel)
            m_Lv.Node.LocalPosition = m_LvNum.Node.LocalPosition - new Vector3(m_LvNum.PreferredWidth, 0f, 0f);
        SetContinueLimitTimeDisp(false, "");
        if (m_AwardDisplayCtrl == null)
            return;
        var award = character is BattlePlayer { CharacterType: not BattleCharacterBase.CHARACTER_TYPE.PLAYER } other
            && !other.AwardName.IsNullOrNullStringOrEmpty() ? other : null;
        // Activated before Init and SetClose, because the display plays a state only while it is
        // active in the scene.
        m_AwardDisplayCtrl.Node.Active = award != null;
        if (award != null)
            m_AwardDisplayCtrl.Init(award.AwardName!, award.AwardIcon);
        m_AwardDisplayCtrl.SetClose();
    }

    void SetActive(bool isShown) => m_HpGauge.Node.Active = m_Lv.Node.Active = m_LvNum.Node.Active = isShown;

    /// <summary>
    /// Null keeps the offset of the last call. The countdown restarts even where the gauge stays
    /// hidden.
    /// </summary>
    public void Show(Vector3? dispOffset)
    {
        m_ViewTime = m_ShowTime;
        m_DispOffset = dispOffset ?? m_DispOffset;
        // Whose health stands at the top of the screen needs no second gauge.
        SetActive(BattleUI.Instance == null || BattleUI.Instance.ShowDataEnemy != m_Character);
    }

    public void Open()
    {
        m_Buff.Show();
        m_Buff.SetActiveIcon(true);
    }

    public void Close()
    {
        SetActive(false);
        m_Buff.Close();
        m_Buff.SetActiveIcon(false);
    }

    public void ShowBuffIcon(bool isShow) => m_Buff.SetActiveIcon(isShow);

    public void UpdateManual()
    {
        m_ViewTime -= Clock.Delta;
        if (m_ViewTime < 0f)
        {
            SetActive(false);
            m_Buff.OnMiniHpEntTime();
        }
        m_Buff.UpdateManual();
    }

    public void UpdatePos()
    {
        if (!Node.Active || Battle.BattleCamera == null || m_Character == null)
            return;
        var place = m_Character.Node.Position + m_DispOffset + new Vector3(0f, m_Character.MiniHpHeight, 0f);
        Node.LocalPosition = new(CameraUtil.WorldPosToCanvasLocalPosForBattle(Battle.BattleCamera.TargetCamera, Battle.Canvas, place, Node.Parent!), 0f);
    }

    /// <summary>Whoever stands beside others stays readable: the signs of the later go above those of the earlier, who then include them.</summary>
    public void MakeRoom(List<BattleUIMiniHp> others)
    {
        Measure();
        // With nothing drawn it drops back at once and stays out of the list, so it takes no room
        // from those that follow.
        if (low >= high)
        {
            (raised, freeTime) = (0f, 0f);
            m_Signs.LocalPosition = default;
            return;
        }
        // A collision moves it at once, while sinking needs a place more than Gap lower that stays
        // free for longer than Patience. Without that wait and the Spare margin, signs on the
        // verge of overlapping would jump up and down.
        var isFree = IsFree(others, raised, 0f);
        var better = isFree && raised == 0f ? 0f : LowestPlace(others, isFree ? Spare : 0f);
        freeTime = isFree && better < raised - Gap ? freeTime + Clock.Delta : 0f;
        if (!isFree || freeTime > Patience)
            (raised, freeTime) = (better, 0f);
        // raised jumps, but the picture follows at no more than Pace: with a delta of 0.05 s that
        // is 16 units a call.
        var shown = m_Signs.LocalPosition.Y;
        m_Signs.LocalPosition = new(0f, shown + Math.Clamp(raised - shown, -Pace * Clock.Delta, Pace * Clock.Delta), 0f);
        // A list that still held this one from an earlier pass would make it collide with itself.
        others.Add(this);
    }

    void Measure()
    {
        (halfWidth, low, high) = (0f, 0f, 0f);
        var hasName = m_PlayerName.Node.Active;
        // Under a name its room is kept, so that a blow moves nothing.
        if (hasName || m_HpGauge.Node.Active)
            Include(m_HpGauge.Node, m_HpGauge.Node.SizeDelta.X, GaugeHeight);
        if (hasName)
            Include(m_PlayerName.Node, m_PlayerName.PreferredWidth, TextHeight);
        if (m_AwardDisplayCtrl != null && m_AwardDisplayCtrl.ShownWidth is > 0f and var width)
            Include(m_AwardDisplayCtrl.Node, width, TextHeight);
        if (m_ContinueLimit != null && m_ContinueLimit.Node.Active)
            Include(m_ContinueLimit.Node, m_ContinueLimit.PreferredWidth, LimitHeight);
        if (m_Arrow != null && m_Arrow.Node.Active)
            Include(m_Arrow.Node, m_Arrow.Node.SizeDelta.X, m_Arrow.Node.SizeDelta.Y);
        if (m_Buff.Shown is { Width: > 0f } icons)
            Include(m_Buff.Node.LocalPosition.Y + icons.Middle, icons.Width, icons.Height);
    }

    void Include(Node part, float width, float height) => Include(part.LocalPosition.Y, width, height);

    /// <summary>
    /// The first part replaces the empty range and later ones widen it: middle 10 and height 10
    /// give 5 to 15, then middle 30 and height 22 make it 5 to 41.
    /// </summary>
    void Include(float middle, float width, float height)
    {
        (low, high) = low >= high ? (middle - height / 2f, middle + height / 2f) : (Math.Min(low, middle - height / 2f), Math.Max(high, middle + height / 2f));
        halfWidth = Math.Max(halfWidth, width / 2f);
    }

    /// <summary>
    /// Tries the unraised place and then the one just above each of the others, and takes the
    /// lowest that is free. The spare margin is asked of the unraised place alone.
    /// </summary>
    float LowestPlace(List<BattleUIMiniHp> others, float spare)
    {
        var best = IsFree(others, 0f, spare) ? 0f : float.MaxValue;
        foreach (var other in others)
        {
            // Puts the own bottom one Gap above the other's top: with nodes at equal height, that
            // top at 30 and low at -5, the place is 38 and the bottom lies at 33.
            var place = other.Node.LocalPosition.Y + other.raised + other.high + Gap - Node.LocalPosition.Y - low;
            if (place > 0f && place < best && IsFree(others, place, 0f))
                best = place;
        }
        // Where nothing is free up to Highest it stays as it is, even if it overlaps.
        return best <= Highest ? best : raised;
    }

    bool IsFree(List<BattleUIMiniHp> others, float place, float spare)
    {
        var (x, y) = (Node.LocalPosition.X, Node.LocalPosition.Y + place);
        // Two boxes collide only when they overlap both across and upwards; edges that just touch
        // count as free.
        return !others.Exists(other => MathF.Abs(other.Node.LocalPosition.X - x) < other.halfWidth + halfWidth + spare
            && y + low < other.Node.LocalPosition.Y + other.raised + other.high + spare
            && y + high + spare > other.Node.LocalPosition.Y + other.raised + other.low);
    }

    public void SetContinueLimitTimeDisp(bool isShow, string txtTime)
    {
        if (m_ContinueLimit == null)
            return;
        m_ContinueLimit.Value = txtTime;
        m_ContinueLimit.Node.Active = isShow;
    }

    public void SetOpenAward()
    {
        if (m_AwardDisplayCtrl != null)
            m_AwardDisplayCtrl.SetOpen();
    }

    public void CloseRqAward()
    {
        if (m_AwardDisplayCtrl != null)
            m_AwardDisplayCtrl.CloseRq();
    }

    public void SetBalloonPopup(Node template)
    {
        m_BalloonPopupCtrl = Node.Copy(template, m_BalloonObjectRoot).Get<BalloonPopupCtrl>();
        if (m_BalloonPopupCtrl != null)
            m_BalloonPopupCtrl.Initialize();
    }

    public void PlayBalloonPopup(string text, bool isSelf)
    {
        if (m_BalloonPopupCtrl != null)
            m_BalloonPopupCtrl.PlayBalloonPopup(text, isSelf);
    }

    protected override void OnEnable()
    {
        if (m_Buff != null && m_Buff.IsInit && m_Buff.Node.ActiveInScene)
            m_Buff.UpdateManual();
    }
}
