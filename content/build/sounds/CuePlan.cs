namespace Tomoshibi.Content.Sounds;

readonly record struct CuePlan(string Name, SoundPlan Sound, bool IsPlaced = false);
