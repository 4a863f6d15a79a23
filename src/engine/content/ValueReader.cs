/*
 * Turns the attributes and child elements of a content file into plans, from which the values are
 * made later, once for each building. ReadMembers and ReadRecord call each other through read, so
 * records and lists nest as deep as the file does; read hands plain text on to readText.
 * References and calls come back unfinished, and what finishes them waits in a list until Link
 * runs. So Link belongs after all reading and before the first Make. Problems go to the file's
 * plan with their line, and a null result means that one was reported.
 */
using System.Text.RegularExpressions;

namespace vrk.engine.content;

/// <summary>Reads the members of components and records.</summary>
/// <param name="plan">Of the file.</param>
/// <param name="knownTexts">The keys of all texts; null where any will do.</param>
internal sealed partial class ValueReader(FilePlan plan, IReadOnlySet<string>? knownTexts)
{
    /// <summary>
    /// What is left to do for each reference and call, in the order of reading. Link only walks the
    /// list and doesn't empty it.
    /// </summary>
    private readonly List<Action> links = [];

    /// <summary>Resolves the references and calls, which may point forwards, when all ids of the file are known.</summary>
    public void Link()
    {
        // Grows while it is walked: the argument of a call may be a reference.
        for (var i = 0; i < links.Count; i++)
        {
            links[i]();
        }
    }

    /// <returns>Null, or that there is no member of that name.</returns>
    public static string? FindMember(Type owner, string name, out AuthoredMember? member)
    {
        var type = AuthoredType.Of(owner);
        member = type.Find(name);
        return member is not null ? null : $"{owner.Name} has no member \"{name}\"." + Nearest.Hint(name, type.Members.Select(known => known.Name));
    }

    /// <summary>
    /// Null if the text can't be read as a bool, which is reported then.
    /// </summary>
    public bool? ReadBool(in Setting setting)
    {
        report(setting.Line, PlainValues.Read(setting.Name, typeof(bool), setting.Value, out var value));
        return value as bool?;
    }

    /// <summary>
    /// Null if the owner has no such member or its value can't be read; both are reported by then,
    /// so callers just skip it.
    /// </summary>
    public MemberPlan? ReadMember(Type owner, in Setting setting)
    {
        report(setting.Line, FindMember(owner, setting.Name, out var member));
        var value = member is null ? null : read(member.Type, setting);
        return value is null ? null : new MemberPlan(member!, value, setting.Line);
    }

    /// <summary>Reads all attributes and child elements as members.</summary>
    public void ReadMembers(Type owner, Element element, List<MemberPlan> members)
    {
        // Attributes come before child elements, and RecordValue.Fill applies the members in this
        // same order.
        foreach (var setting in element.Settings.Concat(element.Children.Select(Setting.From)))
        {
            if (ReadMember(owner, setting) is not { } member)
            {
                continue;
            }

            // Compares the members found, not the written names. The second one is reported and
            // still added.
            if (members.Exists(other => other.Member == member.Member))
            {
                plan.Report(setting.Line, $"{setting.Name} is given twice.");
            }

            members.Add(member);
        }
    }

    /// <summary>Reads an element as a record.</summary>
    /// <param name="type">The declared type.</param>
    /// <param name="element">Its attributes and child elements are the record's members.</param>
    /// <param name="className">Which class of that type; null for the type itself.</param>
    public RecordValue? ReadRecord(Type type, Element element, string? className)
    {
        // A list element named like the item type itself needs no search.
        if (className is not null && className != type.Name)
        {
            if (ClassIndex.Find(className, type, out var found) is { } problem)
            {
                plan.Report(element.Line, problem);
                return null;
            }

            type = found!;
        }

        // True for interfaces too. A class name that was found has already replaced the declared
        // type here.
        if (type.IsAbstract)
        {
            plan.Report(element.Line, $"There are several kinds of {type.Name}. Say which: class=\"…\".");
            return null;
        }

        var record = new RecordValue(type, element.Line);
        // Uses the class that was chosen, so members that only a derived class has can be written
        // too.
        ReadMembers(type, element, record.Members);
        return record;
    }

    private ValuePlan? read(Type type, in Setting setting)
    {
        var element = setting.Element;
        // A nullable struct is read as the struct itself, since isRecord and ReadRecord need the
        // real type. Plain types stay as declared.
        type = PlainValues.IsPlain(type) ? type : Nullable.GetUnderlyingType(type) ?? type;

        // An attribute, or an element with nothing but text, is read as text. An empty element
        // goes on: for a list it gives no items, for a record one without authored members.
        if (element is null or { Children.Count: 0, Settings.Count: 0, Text.Length: > 0 })
        {
            return readText(type, setting);
        }

        if (itemTypeOf(type) is { } itemType)
        {
            // Items that can't be read drop out after their report, so the others move up.
            return new ListValue(type, itemType, [.. element.Children.Select(child => readItem(itemType, child)).OfType<ValuePlan>()]);
        }

        if (isRecord(type))
        {
            // The class attribute picks the type and is no member, so it is taken before
            // ReadMembers goes through the attributes.
            return ReadRecord(type, element, element.Take("class")?.Value);
        }

        // Comes here for plain values, events and references that are written with children or
        // attributes, or as an empty element.
        plan.Report(setting.Line, $"{setting.Name} is {describe(type)}. Write it as an attribute.");
        return null;
    }

    /// <summary>An element in a list: "Item" or, for a record, the name of its class.</summary>
    private ValuePlan? readItem(Type type, Element element)
    {
        // An Item can hold whatever a member of this type can: text, a record with a class
        // attribute or a further list.
        if (element.Name == "Item")
        {
            return read(type, Setting.From(element));
        }

        if (isRecord(type))
        {
            return ReadRecord(type, element, element.Name);
        }

        plan.Report(element.Line, $"{element.Name} stands in a list of {describe(type)}. Write <Item>…</Item>.");
        return null;
    }

    /// <summary>
    /// The order of the checks matters: "none" is ordinary text for a string, and in a list it is
    /// one item that is null.
    /// </summary>
    private ValuePlan? readText(Type type, in Setting setting)
    {
        var (name, text, line, _) = setting;

        if (PlainValues.IsPlain(type))
        {
            var problem = PlainValues.Read(name, type, text, out var value);
            report(line, problem);

            // Only reported; the value is made all the same. "menu.play" looks like a key, while
            // "Play" and "Wait..." don't and pass unchecked. Without known texts the comparison
            // with false fails, so nothing is checked.
            if (value is string && knownTexts?.Contains(text) == false && key().IsMatch(text))
            {
                plan.Report(line, $"There is no text \"{text}\"." + Nearest.Hint(text, knownTexts));
            }

            return problem is null ? new FixedValue(value) : null;
        }

        if (typeof(SceneEventBase).IsAssignableFrom(type))
        {
            return new CallsValue([.. CallText.Split(text).Select(call => readCall(type, call, line))]);
        }

        if (itemTypeOf(type) is { } itemType)
        {
            // Splitting an empty text would give one empty item, so it is caught first. "a, b"
            // gives "a" and "b"; "a,,b" has an empty item between them.
            var items = text.Length == 0 ? [] : text.Split(',', StringSplitOptions.TrimEntries);
            return new ListValue(type, itemType, [.. items.Select(item => readText(itemType, new Setting(name, item, line))).OfType<ValuePlan>()]);
        }

        if (text == "none")
        {
            return new FixedValue(null);
        }

        // Interfaces go on, since a component or an asset may implement one.
        if (!typeof(EngineObject).IsAssignableFrom(type) && !type.IsInterface)
        {
            plan.Report(line, $"{name} takes a {type.Name}, written as an element of its own, not \"{text}\".");
            return null;
        }

        if (text.StartsWith('@'))
        {
            return readReference(type, text, line);
        }

        // Nothing is looked up yet: NamedValue asks the resources for the name when it is made.
        // The plan notes the name and the type wanted.
        plan.Used.Add(text);
        plan.Named.Add((type, text));
        return new NamedValue(type, text, line);
    }

    private ReferenceValue readReference(Type type, string text, int line)
    {
        var reference = new ReferenceValue(type);
        links.Add(() =>
        {
            report(line, plan.Find(text[1..].Split('.'), out var target) ?? reference.Link(target, text));
        });
        return reference;
    }

    /// <summary>
    /// Returns an empty call at once, and the same object is filled in when Link runs.
    /// </summary>
    private CallPlan readCall(Type eventType, CallText text, int line)
    {
        var call = new CallPlan();
        links.Add(() =>
        {
            if (text.Find(plan, eventType, call) is { } problem)
            {
                plan.Report(line, problem);
            }
            else if (!string.IsNullOrEmpty(text.Argument))
            {
                call.Argument = readText(call.Method!.GetParameters()[0].ParameterType, new Setting(call.Method.Name, text.Argument, line));
            }
        });
        return call;
    }

    /// <summary>What nobody writes but as the key of a text.</summary>
    [GeneratedRegex(@"^[a-z]\w*(\.\w+)+$")]
    private static partial Regex key();

    /// <summary>
    /// Only arrays and List itself count; other collection types give null and are not read as
    /// lists.
    /// </summary>
    private static Type? itemTypeOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    /// <summary>Whether a value can be written as an element with members of its own.</summary>
    private static bool isRecord(Type type) =>
        !PlainValues.IsPlain(type)
        && type != typeof(SceneObject)
        && !typeof(Component).IsAssignableFrom(type)
        && !typeof(SceneEventBase).IsAssignableFrom(type);

    private static string describe(Type type) =>
        PlainValues.IsPlain(type) ? PlainValues.Describe(type) : typeof(SceneEventBase).IsAssignableFrom(type) ? "an event" : "a reference";

    private void report(int line, string? problem)
    {
        if (problem is not null)
        {
            plan.Report(line, problem);
        }
    }
}
