/*
 * Creates the players, starts the sound manager and drives the work of each frame. Awake registers
 * the instance in SA and makes one music, sixteen effect and one voice player; Start then
 * initializes the manager and applies the stored volumes. Update finishes loads and carries out a
 * requested resume, and LateUpdate ends the frame's check for repeated effects. The lists, volumes
 * and fade kept here are shared by the class's loading, playing and volume methods.
 */
using System.Globalization;
using static Tomoshibi.Adx2Const;

namespace Tomoshibi;

/// <summary>Plays the game's music, effects and voices, keeps their volumes and loads the sheets they come from.</summary>
public partial class SoundManagerCtrl : Component
{
    public const int CHANNEL_MAX = 16;
    public const int TYPE_BGM = 0, TYPE_SE = 1, TYPE_VOICE = 2, TYPE_SYS_VOICE = 3, TYPE_ADV_VOICE = 4, TYPE_SE_COMMON = 5, TYPE_ALL = 6;

    const string SETTINGS_FILE_NAME = "pravost.acf";

    [Wired(Optional = true)] Node? m_BGMTransform;
    [Wired(Optional = true)] Node? m_SETransform;
    [Wired(Optional = true)] Node? m_VoiceTransform;

    readonly List<Adx2Player> m_BGMAudioSources = [], m_SEAudioSources = [], m_VoiceAudioSources = [];
    /// <summary>
    /// Indexed by CATEGORY, so there must be an entry for each category below MAX.
    /// </summary>
    readonly float[] m_MainVolume = [1f, 1f, 1f], m_SubVolume = [1f, 1f, 1f];
    string? m_LastPlayKeySameFrame;
    Routine? fade;
    bool isResumeRequested;

    public IReadOnlyList<Adx2Player> SEAudioSources => m_SEAudioSources;
    /// <summary>The player's own volume of each category.</summary>
    public IReadOnlyList<float> MainVolume => m_MainVolume;
    /// <summary>What fades leave of each category.</summary>
    public IReadOnlyList<float> SubVolume => m_SubVolume;
    /// <summary>The music that was asked for last.</summary>
    public string LastBGM => m_BGMAudioSources[0].LastSoundName;

    protected override void Awake()
    {
        SA.m_SoundManagerCtrl = this;
        m_BGMAudioSources.Add(CreatePlayer("bgmObject", m_BGMTransform, CATEGORY.BGM));
        m_BGMAudioSources[0].SetLoop(true);
        for (var i = 0; i < CHANNEL_MAX; i++)
            m_SEAudioSources.Add(CreatePlayer("seObject" + i.ToString("D2", CultureInfo.InvariantCulture), m_SETransform, CATEGORY.SE));
        m_VoiceAudioSources.Add(CreatePlayer("voiceObject", m_VoiceTransform, CATEGORY.VOICE));
    }

    Adx2Player CreatePlayer(string name, Node? parent, CATEGORY category)
    {
        var player = new Node(name, parent != null ? parent : Node).Add<Adx2Player>();
        player.SetDefaultCategory(category);
        return player;
    }

    protected override void Start()
    {
        // A manager that is already initialized is left as it is, and the stored volumes are not
        // read again.
        if (SA.m_Adx2Manager.IsInitialized)
            return;
        SA.m_Adx2Manager.Initialize(SETTINGS_FILE_NAME);
        LoadAndSetVolume();
    }

    protected override void Update()
    {
        // Both are asked: the flag says that completions are due, the manager whether its loads
        // still run.
        if (m_IsLoading && !SA.m_Adx2Manager.IsLoading)
            CompleteLoads();
        if (isResumeRequested)
        {
            SoundEngine.PauseAll(false);
            isResumeRequested = false;
        }
    }

    protected override void LateUpdate() => m_LastPlayKeySameFrame = null;

    protected override void OnDestroy() => UnloadAllResources();

    /// <summary>
    /// Stops the players and puts the sub volumes back to 1; no sheet is unloaded here.
    /// </summary>
    public void UnloadAllResources()
    {
        ResetSubVolume();
        foreach (var player in m_BGMAudioSources.Concat(m_SEAudioSources).Concat(m_VoiceAudioSources))
            player.Stop();
    }

    public void DeleteFile(string path) => SA.m_Adx2Manager.DeleteFile(path);

    /// <summary>
    /// Just sets a flag; the pause is lifted in the next Update.
    /// </summary>
    public void ResumeSoundForiOS() => isResumeRequested = true;

    static Vector3 CameraPosition
    {
        get
        {
            // Without a main camera, sounds are placed at the origin.
            var camera = Camera.Main;
            return camera != null ? camera.Node.Position : Vector3.Zero;
        }
    }
}
