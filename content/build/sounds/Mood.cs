namespace Tomoshibi.Content.Sounds;

/// <summary>How something is said: so many syllables, that fast, and the pitch at the beginning, in the middle and at the end.</summary>
sealed record Mood(string Name, int Fewest, int Most, float Rate, float First, float Middle, float Last, float Force);
