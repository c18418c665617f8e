namespace Tomoshibi;

/// <summary>Which of the ticker's two texts move.</summary>
public enum TickerDisplayType { One, OneToTwo, Two, TwoToOne }
