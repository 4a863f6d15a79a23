using System.Reflection;

namespace vrk.engine.content;

/// <summary>A call as files write it: "@id.Method", "@id.Method()" or "@id.Method(argument)".</summary>
internal sealed class CallText(string text)
{
    private readonly int bracket = text.IndexOf('(');

    /// <summary>What stands in the brackets; null without these: then the method gets the event's values if it takes them.</summary>
    public string? Argument => bracket >= 0 && text.EndsWith(')') ? text[(bracket + 1)..^1] : null;

    /// <summary>Parts a list of calls at the commas outside their brackets.</summary>
    public static IEnumerable<CallText> Split(string list)
    {
        var (depth, start) = (0, 0);

        for (var i = 0; i < list.Length; i++)
        {
            depth += list[i] == '(' ? 1 : list[i] == ')' ? -1 : 0;

            if (list[i] == ',' && depth == 0)
            {
                yield return new CallText(list[start..i].Trim());
                start = i + 1;
            }
        }

        yield return new CallText(list[start..].Trim());
    }

    /// <summary>Gives the call its target and method.</summary>
    /// <returns>Null, or why there is no such method.</returns>
    public string? Find(FilePlan plan, Type eventType, CallPlan call)
    {
        var path = (bracket < 0 ? text : text[..bracket]).Split('.');

        if (!text.StartsWith('@') || path.Length < 2 || (bracket >= 0 && Argument is null))
        {
            return $"\"{text}\" is no call: write \"@id.Method\" or \"@id.Method(argument)\".";
        }

        path[0] = path[0][1..];
        return plan.Find(path.AsSpan(0, path.Length - 1), out var target) ?? find(target, path[^1], eventValues(eventType), call);
    }

    private string? find(in Address target, string name, Type[] eventValues, CallPlan call)
    {
        var known = new List<string>();

        foreach (var receiver in receivers(target))
        {
            var type = (receiver.Node as ComponentPlan)?.Type ?? typeof(SceneObject);
            var methods = type.GetMethods(BindingFlags.Instance | BindingFlags.Public);
            var named = Array.FindAll(methods, method => nameOf(method) == name);

            if (named.Length == 0)
            {
                known.AddRange(methods.Select(nameOf).OfType<string>());
                continue;
            }

            // Of several that fit, the one that takes the event's values, and a text only where nothing else is meant.
            var fitting = named
                .Where(method => takes(method, eventValues))
                .MaxBy(method => method.GetParameters() switch { [] => 0, [{ ParameterType: var only }] when only == typeof(string) => 1, _ => 2 });

            if (fitting is null)
            {
                return $"{name} takes {string.Join(" or ", named.Select(describe))}, but "
                    + (Argument is null ? $"the event passes on {describe(eventValues)}." : $"gets \"{Argument}\".");
            }

            call.Target = receiver;
            call.Method = fitting;
            call.PassesValues = Argument is null && fitting.GetParameters().Length > 0;
            return null;
        }

        return $"{text[..(bracket < 0 ? text.Length : bracket)]} is no public method or property." + Nearest.Hint(name, known);
    }

    /// <summary>An id on an object means the first of its components that has the method, or the object itself.</summary>
    private static IEnumerable<Address> receivers(Address target) =>
        target.Node is ObjectPlan node ? node.AllComponents().Select(inner => target.Then(inner)).Append(target) : [target];

    /// <summary>The name in files; null for what these can't call. Setting a property counts as a call with its value.</summary>
    private static string? nameOf(MethodInfo method) =>
        method.IsGenericMethodDefinition || method.DeclaringType == typeof(object) ? null
        : !method.IsSpecialName ? method.Name
        : method.Name.StartsWith("set_", StringComparison.Ordinal) ? method.Name[4..]
        : null;

    private bool takes(MethodInfo method, Type[] eventValues)
    {
        var parameters = Array.ConvertAll(method.GetParameters(), parameter => parameter.ParameterType);

        return Argument switch
        {
            null => parameters.Length == 0
                || (parameters.Length == eventValues.Length && parameters.Zip(eventValues).All(pair => pair.First.IsAssignableFrom(pair.Second))),
            "" => parameters.Length == 0,
            _ => parameters.Length == 1 && (!PlainValues.IsPlain(parameters[0]) || PlainValues.TryRead(parameters[0], Argument, out _)),
        };
    }

    private static Type[] eventValues(Type? type)
    {
        while (type is not null && type.BaseType != typeof(SceneEventBase))
        {
            type = type.BaseType;
        }

        return type?.GetGenericArguments() ?? [];
    }

    private static string describe(MethodInfo method) =>
        describe(method.GetParameters().Select(parameter => parameter.ParameterType));

    private static string describe(IEnumerable<Type> types) =>
        types.Any() ? string.Join(" and ", types.Select(type => PlainValues.IsPlain(type) ? PlainValues.Describe(type) : "a " + type.Name)) : "nothing";
}
