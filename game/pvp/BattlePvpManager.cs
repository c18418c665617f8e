namespace Tomoshibi;

/// <summary>Leads a race. Its numbers are those of the stage; nobody races yet.</summary>
public partial class BattlePvpManager : Component
{
    /// <summary>Where somebody may walk, and how gladly.</summary>
    public sealed class NavMeshAreaSetting
    {
        public enum PassingType { DEFAULT, IMPOSSIBLE, COST_DOWN }

        public int AreaIndex;
        public float DefaultAreaCost = 1f;
        public PassingType Nomal, Flying;
    }

    [Wired(Optional = true)] public float SuperSkillLimitRange = 10f;
    [Wired(Optional = true)] public float HomingBoxLimitRange = 10f;
    [Wired(Optional = true)] public float SpiderWebDashReduce;
    [Wired(Optional = true)] public float SpiderWebDebuffEndParamRate;
    [Wired(Optional = true)] public float GoalLineOffset = 2.5f;
    [Wired(Optional = true)] public float ConfettiHeight = 4f;
    [Wired(Optional = true)] public Vector3 FireworksPos;
    [Wired(Optional = true)] public float CameraZoom = 21.5f;
    [Wired(Optional = true)] public float DefaultLimitTime = 999f;
    [Wired(Optional = true)] public float GoalLimitTime = 10f;
    [Wired(Optional = true)] public float CaptureOffsetX;
    [Wired(Optional = true)] public Camera? CaptureCamera;
    [Wired(Optional = true)] public List<string> SpiderWebDebuffs = [];

    public List<NavMeshAreaSetting>? NavMeshAreaSettings => null;
    public bool IsPvpClear { get; private set; }
    public float ClearTime => -1f;
    public BattlePlayer? TopPlayer => null;
    public bool IsCaptured { get; set; }

    public void SetPvpClear() => IsPvpClear = true;
    public Vector3 GetWarpPos(BattleCharacterBase chara) => chara.Node.Position;

    public static bool IsIgnoreThroughMotion(BattleSkill? skill) => false;
    public static bool IsIgnorePositionMotion(BattlePlayer player) => false;
}
