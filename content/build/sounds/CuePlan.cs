namespace Tomoshibi.Content.Sounds;

/// <param name="Level">In decibels beside the usual loudness.</param>
readonly record struct CuePlan(string Name, SoundPlan Sound, bool IsPlaced = false, float Level = 0f);
