namespace vrk.engine.content;

/// <summary>Reads the members of components and records. References are resolved by <see cref="Link"/>, when all ids are known.</summary>
internal sealed class ValueReader(FilePlan plan, Action<int, string> report)
{
    private readonly List<Action> links = [];

    public void Link()
    {
        // Grows while it is walked: the argument of a call may be a reference.
        for (var i = 0; i < links.Count; i++)
        {
            links[i]();
        }
    }

    /// <summary>The member of that name; null, and a fault, if there is none.</summary>
    public AuthoredMember? FindMember(Type owner, string name, int line)
    {
        var type = AuthoredType.Of(owner);
        var member = type.Find(name);

        if (member is null)
        {
            report(line, $"{owner.Name} has no member \"{name}\"." + Nearest.Hint(name, type.Members.Select(known => known.Name)));
        }

        return member;
    }

    public MemberPlan? ReadMember(Type owner, in Setting setting) =>
        FindMember(owner, setting.Name, setting.Line) is { } member && readText(member.Type, setting.Value, setting.Line) is { } value
            ? new MemberPlan(member, value, setting.Line)
            : null;

    /// <summary>Reads all attributes and child elements as members.</summary>
    public void ReadMembers(Type owner, Element element, List<MemberPlan> members)
    {
        var known = new HashSet<AuthoredMember>();

        foreach (var setting in element.Settings)
        {
            add(setting.Name, setting.Line, member => readText(member.Type, setting.Value, setting.Line));
        }

        foreach (var child in element.Children)
        {
            add(child.Name, child.Line, member => readElement(member.Type, child));
        }

        void add(string name, int line, Func<AuthoredMember, ValuePlan?> read)
        {
            if (FindMember(owner, name, line) is not { } member)
            {
                return;
            }

            if (!known.Add(member))
            {
                report(line, $"{member.Name} is given twice.");
            }
            else if (read(member) is { } value)
            {
                members.Add(new MemberPlan(member, value, line));
            }
        }
    }

    private ValuePlan? readText(Type type, string text, int line)
    {
        if (PlainValues.IsPlain(type))
        {
            if (PlainValues.Read(type, text, out var value) is not { } problem)
            {
                return new FixedValue(value);
            }

            report(line, problem);
            return null;
        }

        if (typeof(SceneEventBase).IsAssignableFrom(type))
        {
            return new EventValue(readCalls(type, text, line));
        }

        if (ItemType(type) is { } itemType)
        {
            var items = SplitList(text).Select(item => readText(itemType, item, line)).OfType<ValuePlan>();
            return new ListValue(type, itemType, [.. items]);
        }

        if (text == "none")
        {
            return new FixedValue(null);
        }

        if (!typeof(EngineObject).IsAssignableFrom(type) && !type.IsInterface)
        {
            report(line, $"A {type.Name} is written as an element of its own, not as \"{text}\".");
            return null;
        }

        return text.StartsWith('@') ? readReference(type, text, line) : new NamedValue(type, text, line);
    }

    private ValuePlan? readElement(Type type, Element element)
    {
        if (element.Children.Count == 0 && element.Settings.Count == 0 && (element.Text.Length > 0 || PlainValues.IsPlain(type)))
        {
            return readText(type, element.Text, element.Line);
        }

        if (ItemType(type) is { } itemType)
        {
            return new ListValue(type, itemType, [.. element.Children.Select(child => readItem(itemType, child)).OfType<ValuePlan>()]);
        }

        return readRecord(type, element, element.Take("class")?.Value);
    }

    /// <summary>An element of a list: "Item" or, for records, the name of the class.</summary>
    private ValuePlan? readItem(Type type, Element element) =>
        element.Name == "Item" ? readElement(type, element) : readRecord(type, element, element.Name);

    private RecordValue? readRecord(Type type, Element element, string? className)
    {
        if (PlainValues.IsPlain(type) || typeof(Component).IsAssignableFrom(type) || type == typeof(SceneObject))
        {
            report(element.Line, $"A {type.Name} is not written with elements inside.");
            return null;
        }

        if (className is not null && className != type.Name)
        {
            if (ClassIndex.Find(className, type, out var found) is { } problem)
            {
                report(element.Line, problem);
                return null;
            }

            type = found!;
        }
        else if (type.IsAbstract)
        {
            report(element.Line, $"There are several kinds of {type.Name}: say which with class=\"…\".");
            return null;
        }

        var members = new List<MemberPlan>();
        ReadMembers(type, element, members);
        return new RecordValue(type, members);
    }

    private ReferenceValue readReference(Type type, string text, int line)
    {
        var reference = new ReferenceValue(type);
        links.Add(() => reference.Target = FindTarget(type, text, line));
        return reference;
    }

    /// <summary>What "@id" or "@id.id" means for a member of this type.</summary>
    internal Address? FindTarget(Type type, string text, int line)
    {
        if (find(text[1..].Split('.'), line) is not { } target)
        {
            return null;
        }

        if (type == typeof(SceneObject) || typeof(Transform).IsAssignableFrom(type))
        {
            return target;
        }

        if (target.Node is ComponentPlan component && type.IsAssignableFrom(component.Type))
        {
            return target;
        }

        foreach (var inner in (target.Node as ObjectPlan)?.ReachableComponents() ?? [])
        {
            if (type.IsAssignableFrom(((ComponentPlan)inner.Node).Type))
            {
                return new Address([.. target.Through, .. inner.Through], inner.Node);
            }
        }

        report(line, $"{text} has no {type.Name}.");
        return null;
    }

    private Address? find(ReadOnlySpan<string> path, int line)
    {
        var target = plan.Find(path, out var missing, out var where);

        if (target is null)
        {
            report(line, $"{(where == plan ? "The file" : where.Name)} has no id \"{missing}\"." + Nearest.Hint(missing, where.AllIds));
        }

        return target;
    }

    /// <summary>Parts the items of a list at its commas, but not those within brackets.</summary>
    internal static List<string> SplitList(string text)
    {
        var items = new List<string>();
        var (depth, start) = (0, 0);

        for (var i = 0; i <= text.Length; i++)
        {
            if (i == text.Length || (text[i] == ',' && depth == 0))
            {
                items.Add(text[start..i].Trim());
                start = i + 1;
            }
            else
            {
                depth += text[i] == '(' ? 1 : text[i] == ')' ? -1 : 0;
            }
        }

        return items is [""] ? [] : items;
    }

    internal static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    private List<CallPlan> readCalls(Type eventType, string text, int line)
    {
        var calls = new List<CallPlan>();

        foreach (var written in SplitList(text))
        {
            var call = new CallPlan();
            calls.Add(call);
            links.Add(() => linkCall(call, CallMatch.EventValues(eventType), written, line));
        }

        return calls;
    }

    /// <summary>Finds target and method of "@id.Method", "@id.Method()" or "@id.Method(argument)".</summary>
    private void linkCall(CallPlan call, Type[] eventValues, string text, int line)
    {
        var bracket = text.IndexOf('(');
        var argument = bracket >= 0 && text.EndsWith(')') ? text[(bracket + 1)..^1] : null;
        var path = (bracket < 0 ? text : text[..bracket]).Split('.');

        if (!text.StartsWith('@') || path.Length < 2 || (bracket >= 0 && argument is null))
        {
            report(line, $"\"{text}\" is no call: write \"@id.Method\", or \"@id.Method(argument)\".");
            return;
        }

        path[0] = path[0][1..];

        if (find(path.AsSpan(0, path.Length - 1), line) is not { } target)
        {
            return;
        }

        var receivers = target.Node is ComponentPlan
            ? [target]
            : ((ObjectPlan)target.Node).ReachableComponents().Select(inner => new Address([.. target.Through, .. inner.Through], inner.Node)).Append(target);

        var problem = CallMatch.Find(receivers, path[^1], eventValues, argument, out var match);

        if (problem is not null)
        {
            report(line, problem);
            return;
        }

        call.Target = match.Receiver;
        call.Method = match.Method;
        call.PassesValues = match.PassesValues;
        call.Argument = string.IsNullOrEmpty(argument) ? null : readText(match.Method.GetParameters()[0].ParameterType, argument, line);
    }
}
