// The protocol also has a message named Task.
global using Task = System.Threading.Tasks.Task;
