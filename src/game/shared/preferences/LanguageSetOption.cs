namespace vantrel.preferences;

/// <summary>Which languages an edition of the game offers.</summary>
public enum LanguageSetOption
{
    Internal = 0,
    Standard = 1,

    /// <summary>The edition of one region, in its language alone.</summary>
    RU = 2,
}
