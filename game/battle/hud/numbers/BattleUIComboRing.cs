namespace Tomoshibi;

/// <summary>Closes around whoever could go on now: arrows name the ways.</summary>
public sealed class BattleUIComboRing : Component
{
    [Wired] Animator m_Anim = null!;
    /// <summary>Names what was won when there is nothing to choose: a blow was seen coming.</summary>
    [Wired(Optional = true)] Node? m_Word;
    [Wired] Image m_Arrow2 = null!, m_Arrow4 = null!, m_Arrow6 = null!, m_Arrow8 = null!;

    BattleCharacterBase? m_Parent;
    Action? m_OnComplete;
    /// <summary>It has begun to show; before that it rests as it does afterwards.</summary>
    bool isOpen;

    public bool IsEnd => m_Parent == null;

    /// <param name="isJust">The right moment is short.</param>
    public void Show(BattleCharacterBase parent, bool is2Arrow, bool is4Arrow, bool is6Arrow, bool is8Arrow, bool isJust, Action? onComplete)
    {
        m_Anim.ResetTrigger("Just");
        m_Parent = parent;
        (m_Arrow2.Node.Active, m_Arrow4.Node.Active, m_Arrow6.Node.Active, m_Arrow8.Node.Active) = (is2Arrow, is4Arrow, is6Arrow, is8Arrow);
        if (m_Word != null)
            m_Word.Active = !is2Arrow && !is4Arrow && !is6Arrow && !is8Arrow && !isJust;
        m_OnComplete = onComplete;
        isOpen = false;
        m_Anim.SetTrigger(isJust ? "JustOpen" : "Open");
    }

    public void SetJust() => Close();
    public void SetFast() => Close();
    public void SetSlow() => Close();

    public void Close()
    {
        m_Anim.SetTrigger("Just");
        End();
    }

    public void End()
    {
        var ended = m_OnComplete;
        (m_OnComplete, m_Parent) = (null, null);
        // Whoever is struck in the middle of her own blow leaves it standing still.
        m_Anim.Speed = 1f;
        ended?.Invoke();
    }

    protected override void Update()
    {
        if (m_Parent == null)
            return;
        m_Anim.Speed = m_Parent.IsHitStop ? 0f : 1f;
        var battle = SQ_BattleCtrl.Instance!;
        if (battle.BattleCamera != null)
        {
            var place = m_Parent.Node.Position + new Vector3(0f, m_Parent.BodyHeight / 2f, 0f);
            Node.LocalPosition = new(CameraUtil.WorldPosToCanvasLocalPosForBattle(battle.BattleCamera.TargetCamera, battle.Canvas, place, Node.Parent!), 0f);
        }
        if (!m_Anim.RestsIn("CloseLoop"))
            isOpen = true;
        else if (isOpen)
            End();
    }
}
