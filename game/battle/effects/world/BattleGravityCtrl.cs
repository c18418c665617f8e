namespace Tomoshibi;

/// <summary>Winds and pulls: for a while an actor pushes everybody around him.</summary>
public sealed class BattleGravityCtrl
{
    public enum GRAVITY_TYPE { NON, VEC, POINT }

    public sealed class GravityData(BattleCharacterBase attacker, GRAVITY_TYPE gravityType, REGION target, BattleShape shape, Vector3 vec, float timeCount)
    {
        public BattleCharacterBase Attacker { get; } = attacker;
        public GRAVITY_TYPE GravityType { get; } = gravityType;
        public REGION Target { get; } = target;
        /// <summary>It goes along with the attacker.</summary>
        public BattleShape Shape { get; } = shape;
        /// <summary>A second's way, for an attacker that looks to the right.</summary>
        public Vector3 Vec { get; } = vec;
        /// <summary>0 or less lasts until somebody hits the attacker.</summary>
        public float TimeCount { get; private set; } = timeCount;

        /// <summary>False when it is over.</summary>
        public bool Update()
        {
            if (Attacker == null || Attacker.IsDamage)
                return false;
            var time = Attacker.GameDeltaTime;
            foreach (var found in BattleCollisionUtil.FindTargets(Attacker, SHAPE_TARGET.SELF, Shape, Target, CanBeMoved))
            {
                var push = found.Target.IsFlying ? Vec * 2f : Vec;
                push = push with { X = push.X * Attacker.MoveSign } * time;
                found.Target.SetPos(found.Target.Node.Position + push, push);
            }
            TimeCount = TimeCount > 0f && TimeCount < time ? 0f : TimeCount - time;
            return TimeCount != 0f;
        }

        static bool CanBeMoved(BattleCharacterBase target) => !target.IsGravityThrough && !(target is BattlePlayer && (target.IsSkill || target.IsSuperSkill));
    }

    readonly List<GravityData> m_GravityDatas = [];

    public void Init() { }
    public void Entry(GravityData data) => m_GravityDatas.Add(data);
    public void Update() => m_GravityDatas.RemoveAll(static data => !data.Update());
}
