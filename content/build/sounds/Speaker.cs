namespace Tomoshibi.Content.Sounds;

/// <summary>How somebody sounds.</summary>
/// <param name="Pitch">Of the calm voice, in hertz.</param>
/// <param name="Size">Of the head: above 1 is smaller and brighter.</param>
/// <param name="Air">From 0 to 1.</param>
/// <param name="Pace">Above 1 speaks faster.</param>
/// <param name="Tremble">From 0 to 1.</param>
sealed record Speaker(string Id, float Pitch, float Size, float Air, float Pace, float Tremble);
