namespace Engine;

/// <summary>Tells components their moments: who is told what, in which order, and what happens when one fails.</summary>
internal sealed class Life
{
    private readonly List<Component> _frames = [],
        _lateFrames = [],
        _settling = [],
        _animated = [],
        _app = [], // whoever listens to focus, pause or quit
        _newcomers = [],
        _doomedParts = [];
    private readonly List<SceneObject> _doomedObjects = [];
    private readonly Stack<List<Component>> _spare = new();
    private int _wakes;
    private bool _hasGone,
        _newcomersUnsorted;

    /// <summary>Injection: called once for each component, before it wakes.</summary>
    internal Action<Component>? Prepare;

    /// <summary>The end of that, also for a component that never woke.</summary>
    internal Action<Component>? Released;

    internal int Living { get; private set; }

    // ---- waking, switching on and off: inside the call that causes it

    /// <summary>Whole trees, from the top down: everybody wakes before the first is enabled.</summary>
    internal void Activate(params ReadOnlySpan<SceneObject> tops)
    {
        var parts = Borrow();
        foreach (var top in tops)
            Gather(top, parts);
        foreach (var part in parts)
            Wake(part);
        foreach (var part in parts)
            TurnOn(part);
        GiveBack(parts);

        static void Gather(SceneObject thing, List<Component> parts)
        {
            if (!thing.IsActive || !thing.IsAlive || thing.IsActiveInScene)
                return;
            thing.IsActiveInScene = true;
            parts.AddRange(thing.Parts);
            foreach (var child in thing.Transform.Below)
                Gather(child.Object, parts);
        }
    }

    internal void Activate(Component part)
    {
        Wake(part);
        TurnOn(part);
    }

    /// <summary>A component that fails to wake stays switched off: it would only fail again in each frame.</summary>
    internal void Wake(Component part)
    {
        if (part.Woken != 0 || !part.IsAlive || !part.Object.IsActiveInScene)
            return;
        part.Woken = ++_wakes;
        Living++;
        Listen(part);
        try
        {
            Prepare?.Invoke(part);
            part.CallWake();
        }
        catch (Exception e)
        {
            Log.Exception(e, part);
            part.Enabled = false;
        }
    }

    private void Listen(Component part)
    {
        var hooks = part.Kind.Hooks;
        if ((hooks & Hooks.Frame) != 0)
            _frames.Add(part);
        if ((hooks & Hooks.LateFrame) != 0)
            _lateFrames.Add(part);
        if ((hooks & Hooks.Animate) != 0)
            _animated.Add(part);
        if ((hooks & Hooks.Settle) != 0)
            _settling.Add(part);
        if ((hooks & (Hooks.Focus | Hooks.Pause | Hooks.Quit)) != 0)
            _app.Add(part);
    }

    internal void TurnOn(Component part)
    {
        if (part.IsOn || !part.Enabled || part.Woken <= 0 || !part.IsAlive || !part.Object.IsActiveInScene)
            return;
        part.IsOn = true;
        if (!part.IsStarted)
        {
            _newcomersUnsorted |= _newcomers.Count > 0 && _newcomers[^1].Woken > part.Woken;
            _newcomers.Add(part);
        }
        Call(part, static p => p.CallEnable());
    }

    internal void TurnOff(Component part)
    {
        if (!part.IsOn)
            return;
        part.IsOn = false;
        Call(part, static p => p.CallDisable());
        if (!part.IsOn)
            part.EndWithDisable();
    }

    internal void Deactivate(SceneObject top)
    {
        var parts = Borrow();
        Gather(top, parts);
        foreach (var part in parts)
        {
            if (part.Object.IsActiveInScene)
                continue; // somebody who was told switched it on again
            TurnOff(part);
            Game.Current.Routines.StopAll(part);
        }
        GiveBack(parts);

        static void Gather(SceneObject thing, List<Component> parts)
        {
            if (!thing.IsActiveInScene)
                return;
            thing.IsActiveInScene = false;
            parts.AddRange(thing.Parts);
            foreach (var child in thing.Transform.Below)
                Gather(child.Object, parts);
        }
    }

    // ---- the steps of a frame

    internal void StartNewcomers()
    {
        if (_newcomersUnsorted)
            _newcomers.Sort(static (a, b) => a.Woken.CompareTo(b.Woken));
        _newcomersUnsorted = false;
        for (int i = 0; i < _newcomers.Count; i++) // grows while it runs
        {
            var part = _newcomers[i];
            if (!part.IsOn || part.IsStarted)
                continue; // switched off meanwhile: its next enable brings it back
            part.IsStarted = true;
            Call(part, static p => p.CallStart());
        }
        _newcomers.Clear();
    }

    internal void Frame() => Tell(_frames, static p => p.CallFrame());

    internal void Animate() => Tell(_animated, static p => p.CallAnimate());

    internal void LateFrame() => Tell(_lateFrames, static p => p.CallLateFrame());

    internal void Settle() => Tell(_settling, static p => p.CallSettle());

    private static void Tell(List<Component> parts, Action<Component> moment)
    {
        for (int i = 0, n = parts.Count; i < n; i++) // whoever comes meanwhile waits for the next frame
            if (parts[i] is { IsOn: true, IsStarted: true } part)
                Call(part, moment);
    }

    /// <summary>One that fails is logged and does not stop the rest.</summary>
    private static void Call(Component part, Action<Component> moment)
    {
        try
        {
            moment(part);
        }
        catch (Exception e)
        {
            Log.Exception(e, part);
        }
    }

    /// <summary>Leaving is told to the youngest first, as it hands things to older ones; returning to the oldest first.</summary>
    internal void TellApp(Hooks hook, Action<Component> moment, bool leaving)
    {
        var parts = _app.Where(p => (p.Kind.Hooks & hook) != 0).ToList();
        if (leaving)
            parts.Reverse();
        foreach (var part in parts)
            if (part.IsOn)
                Call(part, moment);
    }

    // ---- the end

    internal void Doom(SceneObject thing)
    {
        if (thing.IsDoomed || !thing.IsAlive)
            return;
        thing.IsDoomed = true;
        _doomedObjects.Add(thing);
        thing.Transform.Parent?.ChildrenChanged();
    }

    internal void Doom(Component part)
    {
        CheckCanGoAlone(part);
        if (part.IsDoomed || !part.IsAlive)
            return;
        part.IsDoomed = true;
        _doomedParts.Add(part);
    }

    internal void BuryDoomed()
    {
        for (int i = 0; i < _doomedParts.Count; i++) // grows while it runs
            Bury(_doomedParts[i]);
        _doomedParts.Clear();
        for (int i = 0; i < _doomedObjects.Count; i++)
            Bury(_doomedObjects[i]);
        _doomedObjects.Clear();
        if (!_hasGone)
            return;
        _hasGone = false;
        foreach (var parts in (ReadOnlySpan<List<Component>>)[_frames, _lateFrames, _settling, _animated, _app])
            parts.RemoveAll(static p => !p.IsAlive);
    }

    internal void Bury(SceneObject top)
    {
        if (!top.IsAlive)
            return;
        top.IsDoomed = true;
        Deactivate(top);
        var parts = Borrow();
        Gather(top, parts);
        foreach (var part in parts)
            if (part is not Transform)
                End(part);
        foreach (var part in parts)
            if (part is Transform) // last, so that the others can still ask where they are
            {
                End(part);
                part.Object.IsAlive = false;
            }
        foreach (var part in parts)
            if (part is Transform { Parent: null or { Object.IsAlive: true } } place)
                place.Leave(); // the top, and whoever was moved out of the tree while it ended
        GiveBack(parts);

        static void Gather(SceneObject thing, List<Component> parts)
        {
            parts.AddRange(thing.Parts);
            foreach (var child in thing.Transform.Below)
                Gather(child.Object, parts);
        }
    }

    internal void Bury(Component part)
    {
        CheckCanGoAlone(part);
        if (!part.IsAlive)
            return;
        TurnOff(part);
        End(part);
        part.Owner?.Parts.Remove(part);
    }

    private void End(Component part)
    {
        if (part.Woken > 0)
        {
            part.Woken = -1; // told once, even if it destroys itself again
            Living--;
            _hasGone = true;
            Game.Current.Routines.StopAll(part);
            Call(part, static p => p.CallDestroy());
        }
        part.EndWithLife();
        part.IsAlive = false;
        try
        {
            Released?.Invoke(part);
        }
        catch (Exception e)
        {
            Log.Exception(e, part);
        }
    }

    private static void CheckCanGoAlone(Component part)
    {
        if (part is Transform)
            throw new InvalidOperationException($"The transform of \"{part.Name}\" cannot go alone. Destroy the object.");
    }

    private List<Component> Borrow() => _spare.TryPop(out var parts) ? parts : [];

    private void GiveBack(List<Component> parts)
    {
        parts.Clear();
        _spare.Push(parts);
    }
}
