namespace vantrel.server.matches.decisions;

/// <summary>What a player has to decide.</summary>
internal enum Question
{
    /// <summary>Whether to keep the first hand. Only this is asked of both players at once.</summary>
    Redraw,

    /// <summary>What to do in the main phase. Passing ends the turn.</summary>
    Main,

    /// <summary>Whom or which site all attackers attack.</summary>
    AttackTarget,

    /// <summary>Which units block, or what to play before that.</summary>
    Block,

    /// <summary>What to play now: in answer to a spell, before a fight or at the end of the enemy's turn.</summary>
    Response,

    /// <summary>Which of several blockers is dealt damage next.</summary>
    DamageBreakdown,

    /// <summary>What an ability is about.</summary>
    Targets,

    Plan,
    Color,

    /// <summary>What to discard, having too many cards.</summary>
    Discard,

    /// <summary>Which unit or site to give up, having too many.</summary>
    GiveUp,
}

/// <summary>What a player can do with something.</summary>
internal enum Act
{
    Keep,
    Redraw,
    Play,
    Attack,

    /// <summary>A unit with Killer fights an enemy unit.</summary>
    Killer,

    /// <summary>The player fights with a relic weapon.</summary>
    RelicWeapon,

    Block,
    Choose,

    /// <summary>Carries out the plan of this number.</summary>
    Plan,

    /// <summary>Gains influence of the colour of this number.</summary>
    Color,
}
