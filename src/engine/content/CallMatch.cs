/*
 * Picks the method that a wired call runs, and the receiver it belongs to. Find goes through the
 * receivers in order and settles on the first that has the name, testing its overloads with fits.
 * EventValues gives the types that a call without brackets is matched against. A failure comes
 * back as text, from describe or with a hint at near names, and match then stays default.
 */
using System.Reflection;

namespace vrk.engine.content;

/// <summary>The method that a wired call means.</summary>
internal readonly record struct CallMatch(Address Receiver, MethodInfo Method, bool PassesValues)
{
    /// <summary>
    /// Looks through the receivers for the method. Without brackets it gets the event's values if it takes them.
    /// </summary>
    /// <returns>Null, or why there is none.</returns>
    public static string? Find(IEnumerable<Address> receivers, string name, Type[] eventValues, string? argument, out CallMatch match)
    {
        var known = new List<string>();
        match = default;

        foreach (var receiver in receivers)
        {
            var type = (receiver.Node as ComponentPlan)?.Type ?? typeof(SceneObject);
            var methods = type.GetMethods(BindingFlags.Instance | BindingFlags.Public);
            var named = Array.FindAll(methods, method => method.Name == name && !method.IsGenericMethodDefinition);
            known.AddRange(methods.Where(method => method.DeclaringType != typeof(object) && !method.IsSpecialName).Select(method => method.Name));

            if (named.Length == 0)
            {
                continue;
            }

            // The first receiver with the name decides. If none of its overloads fits, the search
            // ends here, even if a later receiver has one that would.
            if (Array.Find(named, method => fits(method, eventValues, argument)) is not { } chosen)
            {
                return $"{type.Name}.{name} {describe(named, eventValues, argument)}";
            }

            match = new CallMatch(receiver, chosen, PassesValues: argument is null && chosen.GetParameters().Length > 0);
            return null;
        }

        return $"There is no public method \"{name}\"." + Nearest.Hint(name, known);
    }

    /// <summary>What an event passes on.</summary>
    public static Type[] EventValues(Type? type)
    {
        // Climbs to the class directly below SceneEventBase, whose type arguments count; a class
        // derived from it may have none itself. Without such a class the result is empty.
        while (type is not null && type.BaseType != typeof(SceneEventBase))
        {
            type = type.BaseType;
        }

        return type?.GetGenericArguments() ?? [];
    }

    private static bool fits(MethodInfo method, Type[] eventValues, string? argument)
    {
        var parameters = Array.ConvertAll(method.GetParameters(), parameter => parameter.ParameterType);

        // Null means no brackets, "" empty ones. Lengths are compared because Zip stops at the
        // shorter list. IsAssignableFrom converts no numbers: an int from the event doesn't fit a
        // float parameter. Text for a parameter that isn't plain fits unread.
        return argument switch
        {
            null => parameters.Length == 0
                || (parameters.Length == eventValues.Length && parameters.Zip(eventValues).All(pair => pair.First.IsAssignableFrom(pair.Second))),
            "" => parameters.Length == 0,
            _ => parameters.Length == 1 && (!PlainValues.IsPlain(parameters[0]) || PlainValues.Read(parameters[0], argument, out _) is null),
        };
    }

    private static string describe(MethodInfo[] named, Type[] eventValues, string? argument)
    {
        var forms = string.Join(" or ", named.Select(method => list(method.GetParameters().Select(parameter => parameter.ParameterType))));
        var given = argument is null ? "the event passes on " + list(eventValues) : $"the call gives ({argument})";
        return $"takes {forms}, but {given}.";
    }

    private static string list(IEnumerable<Type> types) => "(" + string.Join(", ", types.Select(type => type.Name)) + ")";
}
