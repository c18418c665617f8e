using System.Globalization;

namespace Tomoshibi;

/// <summary>Floats over somebody's head: health for a while after a blow, buffs, a name.</summary>
public sealed class BattleUIMiniHp : Component
{
    [Wired] public BattleUICharacterHp m_HpGauge = null!;
    [Wired] public BattleUIBuff m_Buff = null!;
    [Wired] Text m_PlayerName = null!, m_Lv = null!, m_LvNum = null!;
    [Wired] float m_ShowTime;
    [Wired(Optional = true)] Text? m_ContinueLimit;
    [Wired(Optional = true)] Node? m_BalloonObjectRoot;
    [Wired(Optional = true)] BattleAwardDisplayCtrl? m_AwardDisplayCtrl;

    BattleCharacterBase m_Character = null!;
    float m_ViewTime;
    Vector3 m_DispOffset;
    BalloonPopupCtrl? m_BalloonPopupCtrl;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public void Init(BattleCharacterBase character)
    {
        m_Character = character;
        m_HpGauge.Init(character);
        SetActive(false);
        var arrow = Battle.IsOsd && character.CharacterType == BattleCharacterBase.CHARACTER_TYPE.PLAYER && Battle.PvpUICtrl.Alive() is { } race ? race.PlayerArrow : null;
        if (arrow != null)
        {
            arrow.Node.SetParent(Node, keepWorldPlace: false);
            arrow.Node.MoveToBack();
        }
        m_Buff.Init(character, arrow);
        m_PlayerName.Value = character.MiniHpName ?? "";
        m_PlayerName.Node.Active = !string.IsNullOrEmpty(character.MiniHpName);
        var hasLevel = character is BattleEnemy { Level: >= 1 } && !Battle.IsOsd;
        m_LvNum.Value = hasLevel ? character.Level.ToString(CultureInfo.InvariantCulture) : "";
        m_Lv.Value = hasLevel ? text_mast_Proxy.Get_string("BATTLE_TEXT_MINI_HP_LV") : "";
        if (hasLevel)
            m_Lv.Node.LocalPosition = m_LvNum.Node.LocalPosition - new Vector3(m_LvNum.PreferredWidth, 0f, 0f);
        SetContinueLimitTimeDisp(false, "");
        if (m_AwardDisplayCtrl == null)
            return;
        var award = character is BattlePlayer { CharacterType: not BattleCharacterBase.CHARACTER_TYPE.PLAYER } other && !other.AwardName.IsNullOrNullStringOrEmpty() ? other : null;
        m_AwardDisplayCtrl.Node.Active = award != null;
        if (award != null)
            m_AwardDisplayCtrl.Init(award.AwardName!, award.AwardIcon);
        m_AwardDisplayCtrl.SetClose();
    }

    void SetActive(bool isShown) => m_HpGauge.Node.Active = m_Lv.Node.Active = m_LvNum.Node.Active = isShown;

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
