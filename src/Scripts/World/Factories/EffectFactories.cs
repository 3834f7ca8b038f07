/*
 * Answers requests for effects, emojis, money, tool particles and buttons with views from a pool.
 * Each Create picks a template, by the kind asked for or the factory's single one, applies the
 * args where there is something to set, and returns the view. Character effects, emojis and money
 * can also have their Hide scheduled here. Tool particles and buttons get no timer, so their end
 * is up to the caller.
 */
namespace Quillmoor.Scripts.Factories;

using System.Numerics;
using Quillmoor.Scripts.Constants;
using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.UI;
using Quillmoor.Scripts.UI.Utils;

/// <param name="DisplayTime">Seconds; with 0 or less it stays until its owner hides it.</param>
public sealed record CharacterEffectsCreationArgs(Transform? Target, CharacterEffectType EffectType, float DisplayTime)
    : IComponentFactoryArgs;

/// <summary>Shows effects at characters.</summary>
public sealed class CharacterEffectsFactory : ComponentArrayFactory<CharacterEffectsCreationArgs, CharacterEffectView>
{
    public override CharacterEffectView Create(CharacterEffectsCreationArgs args)
    {
        // A kind without a template throws here, before anything is taken from the pool; the other
        // array factories choose through TemplateOrFirst instead.
        var template =
            Array.Find(Templates, t => t.EffectType == args.EffectType)
            ?? throw new ArgumentException($"{this} has no effect {args.EffectType}.");
        var view = PoolManager.Take(template);
        view.Initialize(args.Target);
        // A DisplayTime of 2 schedules Hide after 2 seconds; with 0 nothing is scheduled, and the
        // owner has to hide the returned view.
        if (args.DisplayTime > 0)
            view.After(args.DisplayTime, view.Hide);
        return view;
    }
}

public sealed record EmojiCreationArgs(Transform Target, EmojiType EmojiType, float DisplayTime) : IComponentFactoryArgs;

/// <summary>Shows moods and wishes over characters.</summary>
public sealed class EmojiFactory : ComponentSingleFactory<EmojiCreationArgs, EmojiView>
{
    [Authored]
    private Dictionary<EmojiType, Picture> _pictures = [];

    [Inject]
    public OnAirplaneSwitched OnAirplaneSwitched { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    public override EmojiView Create(EmojiCreationArgs args)
    {
        // Looked up first, so a type missing from the table throws before a view leaves the pool.
        var picture = _pictures[args.EmojiType];
        var view = PoolManager.Take(Template);
        // Chosen anew at every Create, since a pooled view may have served in another scene
        // before.
        view.SetLayer(ScenesModel.CurrentScene == eSceneType.HeadquarterAirport ? LayersConstants.DEFAULT : LayersConstants.AIRPLANE_UI);
        view.SetAirplaneSwitchedListener(OnAirplaneSwitched);
        view.Initialize(args.Target, picture);
        // Scheduled whatever the DisplayTime is; the rule that 0 or less means staying belongs to
        // character effects.
        view.After(args.DisplayTime, view.Hide);
        return view;
    }
}

/// <summary>Shows money that somebody pays.</summary>
public sealed class MoneyEffectFactory : ComponentArrayFactory<MoneyEffectCreationArgs, CharacterMoneyEffect>
{
    public override CharacterMoneyEffect Create(MoneyEffectCreationArgs args)
    {
        var effect = PoolManager.Take(TemplateOrFirst(t => t.EffectType == args.Type));
        effect.Initialize(args);
        effect.After(args.Duration, effect.Hide);
        return effect;
    }
}

public sealed record ParticleSystemArgs(ParticleSystemType Type) : IComponentFactoryArgs;

/// <summary>Hands out effects for tools.</summary>
public sealed class ParticleSystemViewFactory : ComponentArrayFactory<ParticleSystemArgs, ParticleSystemView>
{
    public override ParticleSystemView Create(ParticleSystemArgs args) =>
        PoolManager.Take(TemplateOrFirst(t => t.ParticleSystemType == args.Type));
}

public sealed record WorldUIButtonArgs(ButtonType Type, Vector3 Position, Picture? SpecialIcon = null) : IComponentFactoryArgs;

/// <summary>Puts buttons over things in the world.</summary>
public sealed class WorldUIButtonsFactory : ComponentArrayFactory<WorldUIButtonArgs, WorldUIButtonView>
{
    public override WorldUIButtonView Create(WorldUIButtonArgs args)
    {
        var button = PoolManager.Take(TemplateOrFirst(t => t.ButtonType == args.Type));
        // Written once: nothing here makes the button follow a thing that moves.
        button.Transform.Position = args.Position;
        button.TrySetSpecialIcon(args.SpecialIcon);
        return button;
    }
}
