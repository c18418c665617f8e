/*
 * Shows one character of a party, or the text of an empty place. Make stores index and party and
 * goes on to MakeUpdate, which gives back the old figure, sets the signs and values, and asks for
 * a new figure. The figure comes through a callback into Place, which puts it up and starts its
 * standing animation; IsLoaded is false until then. A change with a fade needs this order: FadeOut
 * to its end, MakeUpdate with isActive false, a wait for IsLoaded, SetActiveMiniChara, then
 * FadeIn.
 */
namespace Tomoshibi;

/// <summary>One place of a party: a small figure above its values, or room for somebody.</summary>
public sealed class PartyCharaOneCtrl : Component
{
    public const float MINI_CHARA_SIZE = 110f;
    const string Standing = "stand";

    [Wired] Node m_LeaderIcon = null!, m_MiniCharaEmitter = null!, m_LoadingUI = null!, m_SpecialEffect = null!, m_RequestTag = null!, m_LimitQuestIcon = null!;
    [Wired] Text m_EmptyBackText = null!;
    [Wired] ButtonCtrl m_ButtonChangeChara = null!, m_ButtonChangeSkill = null!;
    [Wired] PartyCharaStatusCtrl m_CharaStatusCtrl = null!;
    [Wired] PartyCharaOneAlphaCtrl m_PartyCharaOneAlphaCtrl = null!;
    [Wired] ParticleSystem[] m_ParticleSystems = null!;
    PartyVO? m_PartyVO;
    Node? m_MiniCharaGameObject;
    /// <summary>A figure that comes for somebody who has left again goes back.</summary>
    int calls;

    public int m_Index { get; private set; }
    public bool m_IsLeader => m_Index == 0;
    public CharaVO? m_CharaVO { get; private set; }
    public bool IsLoaded { get; private set; }

    protected override void Awake() => m_EmptyBackText.Value = text_mast_Proxy.Get_string("PARTY_SELECT_BACK_EMPTY");

    /// <summary>
    /// The figure is on loan from MiniCharaManagerCtrl, so it goes back there when the place ends.
    /// </summary>
    protected override void OnDestroy() => MiniCharaManagerCtrl.GiveBack(m_MiniCharaGameObject);

    public void Make(PartyVO party, CharaVO? chara, QuestVO? quest, int index)
    {
        (m_Index, m_PartyVO) = (index, party);
        // The index is already set here, because the leader icon depends on it.
        MakeUpdate(chara, quest, true);
    }

    /// <param name="isActive">False for somebody who is about to fade in.</param>
    public void MakeUpdate(CharaVO? chara, QuestVO? quest, bool isActive)
    {
        MiniCharaManagerCtrl.GiveBack(m_MiniCharaGameObject);
        m_MiniCharaGameObject = null;
        m_CharaVO = chara;
        // Each call takes the next number and its callback keeps it. If call 4 is still loading
        // when call 5 comes, the figure of 4 finds calls at 5 and is given back.
        var call = ++calls;
        StopParticle();
        m_LeaderIcon.Active = chara is not null && m_IsLeader;
        m_EmptyBackText.Node.Active = chara is null;
        m_RequestTag.Active = chara?.is_salvage == true;
        m_ButtonChangeSkill.Node.Active = chara is not null;
        MakeStatus(chara);
        if (chara is null)
        {
            m_SpecialEffect.Active = m_LimitQuestIcon.Active = false;
            m_PartyCharaOneAlphaCtrl.SetCanvasGroupAlpha(1f);
            // An empty place counts as loaded, so it does not hold up a party with fewer members.
            Load(false);
            return;
        }

        var look = QuestLook.Of(chara, quest);
        (m_SpecialEffect.Active, m_LimitQuestIcon.Active) = (look.HasSpecialEffect, look.IsUnfit);
        m_PartyCharaOneAlphaCtrl.SetCanvasGroupAlpha(isActive ? 1f : 0f);
        // Set before the request, so that a figure delivered at once would not be marked as
        // loading again afterwards.
        Load(true);
        ResourceUtil.LoadMiniCharaLightByIdAndFileName(look.Id,
            chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(look.Id)?.minichara_filename_normal ?? look.Id, figure =>
            {
                if (this != null && call == calls)
                    Place(figure, look.Id, isActive);
                else
                    MiniCharaManagerCtrl.GiveBack(figure);
            });
    }

    public void Load(bool isStart)
    {
        IsLoaded = !isStart;
        m_LoadingUI.Active = isStart;
    }

    public void MakeStatus(CharaVO? chara) => m_CharaStatusCtrl.Init(chara);
    public void SetCallbackChangeCharaButton(Action callback) => m_ButtonChangeChara.SetOnPointerClickCallback(callback);
    public void SetCallbackChangeSkillButton(Action callback) => m_ButtonChangeSkill.SetOnPointerClickCallback(callback);
    public Node? GetMiniCharaGameObject() => m_MiniCharaGameObject;

    /// <summary>
    /// Needed after MakeUpdate with isActive false, since Place leaves such a figure switched off.
    /// </summary>
    public void SetActiveMiniChara(bool active)
    {
        if (m_MiniCharaGameObject != null)
            m_MiniCharaGameObject.Active = active;
    }

    public void FadeOut()
    {
        m_PartyCharaOneAlphaCtrl.Init(this);
        m_PartyCharaOneAlphaCtrl.FadeOut();
    }

    /// <summary>
    /// Init reads the figure anew, so it must have arrived before this; one that comes later is
    /// left out of the fade.
    /// </summary>
    public void FadeIn()
    {
        m_PartyCharaOneAlphaCtrl.Init(this);
        m_PartyCharaOneAlphaCtrl.FadeIn();
    }

    public bool IsFadeFinished() => m_PartyCharaOneAlphaCtrl.IsFinished();
    public void SetIgnoreCanvasGroups(bool ignore) => m_PartyCharaOneAlphaCtrl.SetIgnoreCanvasGroups(ignore);

    public void PlayParticle()
    {
        foreach (var particles in m_ParticleSystems)
            particles.Play();
    }

    public void StopParticle()
    {
        foreach (var particles in m_ParticleSystems)
            particles.Stop();
    }

    void Place(Node? figure, string id, bool isActive)
    {
        // Done even when no figure came, or the place would go on counting as loading.
        Load(false);
        if (figure == null)
        {
            // With isActive false the alpha was 0 until now; without a figure the values are shown
            // at once.
            m_PartyCharaOneAlphaCtrl.SetCanvasGroupAlpha(1f);
            return;
        }
        m_MiniCharaGameObject = figure;
        OutGameUtility.PlaceMiniChara(figure, m_MiniCharaEmitter, id, MINI_CHARA_SIZE);
        figure.Active = isActive;
        var skeleton = figure.Get<Skeleton>();
        if (skeleton != null)
            skeleton.Play(0, Standing, true);
    }
}
