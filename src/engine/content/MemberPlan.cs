/*
 * Puts one value from a file into its member each time an object is built, and turns a failure on
 * the way into a fault on the member's line.
 */
using System.Reflection;

namespace vrk.engine.content;

/// <summary>A member that a file sets.</summary>
internal sealed class MemberPlan(AuthoredMember member, ValuePlan value, int line)
{
    public AuthoredMember Member => member;

    public void Apply(object owner, Building building)
    {
        try
        {
            if (value is CallsValue calls)
            {
                calls.AddTo(owner, member, building);
            }
            else if (value.Make(building, out var made))
            {
                member.Set(owner, made);
            }
        }
        catch (Exception failure)
        {
            // Reflection wraps what a setter throws, so the inner exception has the useful
            // message.
            var cause = failure is TargetInvocationException { InnerException: { } inner } ? inner : failure;
            building.Plan.Report(line, $"{owner.GetType().Name} does not take this {member.Name}: {cause.Message}");
        }
    }
}
