namespace vantrel.server.matches.happenings;

/// <summary>A scope that can last longer than one step, within others. Copies share it.</summary>
internal sealed record OpenScope(Scope Scope, OpenScope? Outer)
{
    /// <summary>Ends all of them for those who listen, since somebody has to decide.</summary>
    public static void Interrupt(OpenScope? innermost, Report? report)
    {
        for (var scope = innermost; scope is not null && report is not null; scope = scope.Outer)
        {
            report.Tell(Over.Instance);
        }
    }

    /// <summary>Tells them again, from the outermost.</summary>
    public static void Resume(OpenScope? innermost, Report? report)
    {
        if (innermost is not null && report is not null)
        {
            Resume(innermost.Outer, report);
            report.Tell(innermost.Scope);
        }
    }
}
