namespace Tomoshibi;

/// <summary>The missions of the journey have no page of their own: they are a tab of the others'.</summary>
public sealed class SQ_ScenarioMissionCtrl : Component
{
    protected override void Start() => SA.m_SQManager.LoadAsync(DailyMissionArrival.List("achievement"), null);
}
