/*
 * InitMiniChara clears away the old figure and voice, then asks for the new ones; both answers
 * come later and independently. Place puts the figure on its spot and makes it react to taps,
 * LoadVoice shows the sound icon when the voice is there. SetPose and FinishAnim then lead through
 * the poses. As answers can be late, each is compared with m_CurrentMiniCharaID before it is used.
 */
namespace Tomoshibi;

/// <summary>The toy of whoever may come, with a voice. A tap shows its poses, the next one lets it stand again.</summary>
public sealed class GachaMiniCharaCtrl : Component
{
    const int MINI_CHARA_SIZE = 110;
    const string DEFULT_ANIMATION_NAME = "stand";

    [Wired] Node m_MiniCharaEmitter = null!, m_LoadingMiniChara = null!, m_SoundIcon = null!;
    [Wired] ButtonCtrl m_MiniCharaInvisibleButton = null!;
    Node? m_MiniCharaObj;
    Skeleton? m_SkeletonAnim;
    string m_CurrentMiniCharaID = "";
    int m_ClearAnimIndex;
    bool m_DisplayMiniChara, m_IsClearPose;

    protected override void OnDestroy() => DestroyMiniChara();

    public void InitMiniChara(string charaID, bool displayMiniChara)
    {
        m_DisplayMiniChara = displayMiniChara && !charaID.IsNullOrNullStringOrEmpty();
        // Leaves early if nothing would change: the same figure is already shown or loading, or
        // none is wanted and none is there. Otherwise each refresh of the page would load it again
        // and cut off its voice.
        if (m_DisplayMiniChara ? Node.Active && charaID == m_CurrentMiniCharaID : m_MiniCharaObj == null && !m_LoadingMiniChara.Active)
            return;
        SA.m_SoundManagerCtrl.StopAllVoice();
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
        SwitchMiniSoundIconFlag(false);
        // Has to be set before the loading starts, since the answers are checked against it.
        m_CurrentMiniCharaID = charaID;
        // No tap counts until Place has a figure to move.
        m_MiniCharaInvisibleButton.SetOnPointerClickCallback(null);
        DestroyMiniChara();
        Node.Active = m_DisplayMiniChara;
        SwitchMiniCharaLoadingFlag(!m_DisplayMiniChara);
        if (!m_DisplayMiniChara)
            return;
        (m_MiniCharaInvisibleButton.enabledDownScale, m_MiniCharaInvisibleButton.enableDownUpChangeColor) = (false, false);
        ResourceUtil.LoadMiniChara(charaID, figure => Place(figure, charaID));
        LoadVoice(charaID, null);
    }

    public void DestroyMiniChara()
    {
        // The figure goes back to the manager and isn't ours any more, so our handler has to come
        // off first, or its animations would still call us.
        if (m_SkeletonAnim != null)
            m_SkeletonAnim.Completed -= FinishAnim;
        MiniCharaManagerCtrl.GiveBack(m_MiniCharaObj);
        (m_MiniCharaObj, m_SkeletonAnim) = (null, null);
    }

    public void SwitchMiniCharaLoadingFlag(bool isLoaded) => m_LoadingMiniChara.Active = !isLoaded;
    public void SwitchMiniSoundIconFlag(bool flag) => m_SoundIcon.Active = flag;

    void Place(Node? figure, string charaID)
    {
        // The answer is too late if this component is gone, the toy is hidden, another one is
        // wanted or a figure already stands here. The figure is then given back, not dropped.
        if (this == null || !m_DisplayMiniChara || charaID != m_CurrentMiniCharaID || m_MiniCharaObj != null)
        {
            MiniCharaManagerCtrl.GiveBack(figure);
            return;
        }
        // Comes before the null check, so the sign of waiting also goes when there is no figure.
        SwitchMiniCharaLoadingFlag(true);
        if (figure == null)
            return;
        m_MiniCharaObj = figure;
        OutGameUtility.PlaceMiniChara(figure, m_MiniCharaEmitter, charaID, MINI_CHARA_SIZE);
        figure.Active = true;
        m_SkeletonAnim = figure.Get<Skeleton>();
        if (m_SkeletonAnim != null)
            m_SkeletonAnim.Completed += FinishAnim;
        Stand();
        m_MiniCharaInvisibleButton.SetOnPointerClickCallback(SetPose);
    }

    void Stand()
    {
        m_IsClearPose = false;
        if (m_SkeletonAnim == null)
            return;
        m_SkeletonAnim.Play(0, DEFULT_ANIMATION_NAME, true);
    }

    public void SetPose()
    {
        if (m_SkeletonAnim == null)
            return;
        if (m_IsClearPose)
        {
            Stand();
            return;
        }
        (m_IsClearPose, m_ClearAnimIndex) = (true, 0);
        PlayVoiceOnLoad(m_CurrentMiniCharaID);
        PlayNextPose();
    }

    void FinishAnim(SkeletonTrack track)
    {
        // Only a pose that has run out leads to the next; standing and the looping last pose are
        // left alone.
        if (m_IsClearPose && !track.Loops)
            PlayNextPose();
    }

    /// <summary>One after the other; the last goes on until the next tap.</summary>
    void PlayNextPose()
    {
        // GetClearPoseName moves the index on while more poses follow. An unmoved index marks the
        // last one, and that is played as a loop.
        var before = m_ClearAnimIndex;
        var name = MiniCharaClearPoseCtrl.GetClearPoseName(m_SkeletonAnim!, ref m_ClearAnimIndex);
        m_SkeletonAnim!.Play(0, name, before == m_ClearAnimIndex);
    }

    public void PlayVoiceOnLoad(string charaID)
    {
        // If the voice isn't loaded yet, it is fetched first and speaks on arrival.
        if (SA.m_SoundManagerCtrl.IsLoadSoundData(Adx2Const.CATEGORY.VOICE, SQ_GachaCtrl.VOICE_LOAD_KEY))
            Speak();
        else
            LoadVoice(charaID, Speak);

        static void Speak()
        {
            SA.m_SoundManagerCtrl.StopAllVoice();
            OutGameUtility.PlayRandomIntroVoice();
        }
    }

    void LoadVoice(string charaID, Action? loaded)
    {
        SwitchMiniSoundIconFlag(false);
        SA.m_SoundManagerCtrl.LoadOutgameVoice(SQ_GachaCtrl.VOICE_LOAD_KEY, charaID, () =>
        {
            // A voice for an earlier figure neither shows the icon nor speaks.
            if (this == null || charaID != m_CurrentMiniCharaID)
                return;
            SwitchMiniSoundIconFlag(true);
            loaded?.Invoke();
        });
    }
}
