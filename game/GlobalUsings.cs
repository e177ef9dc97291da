// The game logic lives below Hotfix, so inside it the words "Game" and "Engine" mean its own parts. What it uses of the shell and of the
// framework is named here, once, from outside. GameEngine and the server's messages stay out: too many of their names are everyday words.
global using Game;
global using Game.Common;
global using Game.Config;
global using Game.Constant;
global using Game.Network;
global using Hotfix.Common;
global using Hotfix.Common.Constant;
global using Hotfix.Common.Constant.EntityDef;
global using static Hotfix.Common.Constant.UIDef;
global using Hotfix.Common.Utils;
global using Hotfix.Engine;
global using Hotfix.Engine.Base;
global using Hotfix.Engine.Base.Components;
global using Hotfix.Engine.Base.Singletons;
global using Hotfix.Engine.Manager;
global using Hotfix.Engine.Module;
global using Hotfix.Engine.Resource;
global using Hotfix.Engine.Views;
global using Hotfix.Game.Common.EventContexts;
global using Hotfix.Game.Entities;
global using Hotfix.Game.UI.Common.Windows;
global using Ostrel.Core.Events;
global using Ostrel.Core.Loggers;
// The messages of the server have a Task of their own.
global using Task = System.Threading.Tasks.Task;
